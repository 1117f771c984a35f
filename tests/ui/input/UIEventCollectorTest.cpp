#include "engine/draw/Camera.h"
#include "player/MovementTouchControl.h"
#include "ui/WholeGame.h"

namespace game {
namespace {

struct SecondFinger : WholeGame {
    void finger(int id, TouchPhase phase, Vector2 place) {
        Input::feed(Touched{id, phase, place});
        scene->seconds(0.1);
    }
    void tapWithSecond(Vector2 place) {
        finger(2, TouchPhase::began, place);
        finger(2, TouchPhase::ended, place);
    }
    void tapWithSecond(const char* path) {
        const auto corners = game->menuController->object().find(path)->component<WidgetRect>()->worldCorners();
        const Vector3 middle = (corners[0] + corners[2]) / 2;
        tapWithSecond({middle.x, middle.y});
    }
    float planeAcross() { return game->mainCamera->worldToScreen(game->player->object().position()).x; }
};

TEST_F(SecondFinger, PausesAndGoesOnWhileTheFirstHoldsThePlane) {
    launch({{"platform", "android"}});
    takeOff();
    scene->seconds(1);
    finger(1, TouchPhase::began, {400, 150});
    const MovementTouchControl& steering = *game->player->playerMovement;
    for (int time = 0; time < 2; ++time) {
        SCOPED_TRACE(time);
        tapWithSecond({900, 150});
        scene->seconds(1);
        EXPECT_TRUE(steering.fingerDown);
        EXPECT_NEAR(planeAcross(), 400, 10);
        tapWithSecond("PauseButtonPanel/Pause");
        scene->seconds(1);
        ASSERT_TRUE(game->gameIsPaused);
        tapWithSecond("PausedGamePanel/Card/Resume");
        scene->seconds(4);
        ASSERT_FALSE(game->gameIsPaused);
        EXPECT_TRUE(steering.fingerDown);
    }
    finger(2, TouchPhase::began, {900, 150});
    finger(1, TouchPhase::ended, {400, 150});
    EXPECT_FALSE(steering.fingerDown) << "the other one only rests there";
    finger(2, TouchPhase::moved, {860, 150});
    scene->seconds(1);
    EXPECT_TRUE(steering.fingerDown);
    EXPECT_NEAR(planeAcross(), 860, 10);
}

}  // namespace
}  // namespace game
