/*
 * Checks small animations that run by the clock: which picture a SpriteAlternator shows when, and
 * where an object stands when the times of its components are zero.
 */
#include "TestScene.h"
#include "engine/input/Input.h"
#include "engine/interface/Image.h"
#include "foundation/AnimationHelper.h"

namespace game {

TEST(SpriteAlternator, ChangesByTheClockAndGoesDownWithItsKey) {
    TestScene scene;
    Assets::current().readFolder("content");
    SceneObject& hint = *scene.build(R"(
object Hint
    Image
        picture icons/play
    SpriteAlternator
        secondSprite icons/pause
        secondSpriteOnKeys Space
        bias 0.25
)");
    // Each call moves the clock on from the last, so the looks fall at 0.2, 0.3, 1.05 and 1.1
    // seconds.
    const auto shownAfter = [&](double time) { return scene.seconds(time), hint.component<Image>()->picture->name; };
    EXPECT_EQ(shownAfter(0.2), "icons/play");
    EXPECT_EQ(shownAfter(0.1), "icons/pause");
    EXPECT_EQ(shownAfter(0.75), "icons/play");
    Input::feed(KeyMoved{Key::Space, true});
    EXPECT_EQ(shownAfter(0.05), "icons/pause");
}

TEST(Motion, ATimeOfZeroStopsNothingButTheMovement) {
    TestScene scene;
    scene.add<AnimationHelper>();
    SceneObject& all = *scene.build(R"(
object All
    Image
    SpriteAlternator
        period 0
    OscillateAroundOrigin
        period 0
        amplitude 3
        phase 0.25
    PulsatingColors
        myImage .
        colors #ff0000, #00ff00
        pulseTime 0
    TextColorFlash
    FingerPath
    FingerFakeDrag
        dragTarget Finger
        time 0
    object Finger
)");
    for (const char* message : {"panelWillMoveIn", "panelDidMoveIn"}) all.send(message);
    scene.seconds(0.5);
    // A quarter turn is the peak of a sine, hence 3 x 1 = 3. A NaN from dividing by the period of
    // 0 would fail here.
    EXPECT_NEAR(all.localPosition().x, 3, 0.001f);
}

}  // namespace game
