/*
 * Plays through the whole game and reads the main camera's sight, which is above 0 in the hangar
 * and exactly 0 once the plane flies.
 */
#include "world/sky/ClosedSky.h"

#include "engine/draw/Camera.h"
#include "ui/WholeGame.h"

namespace game {
namespace {

class HangarSky : public WholeGame {};

TEST_F(HangarSky, HidesTheLandscapeUntilThePlaneTakesOff) {
    launch();
    EXPECT_GT(Camera::main()->sight, 0);
    tap("FitoutMiddleButtons/Fly", 0.1);
    EXPECT_EQ(Camera::main()->sight, 0);
}

TEST_F(HangarSky, IsThereAsSoonAsTheLastScreenLeaves) {
    launch();
    tap("FitoutTopButtons/options");
    press(Key::Escape, 0);
    // The buttons are not back yet, so the sight must not wait for them.
    EXPECT_FALSE(shows("FitoutMiddleButtons"));
    EXPECT_GT(Camera::main()->sight, 0);
}

}  // namespace
}  // namespace game
