/*
 * Plays the whole game as on a phone and feeds two fingers, told apart by their ids, to see which
 * of them steers the plane. The second finger must be able to press buttons while the first holds
 * the plane, and must take over once the first is lifted or forgotten. Whether a finger steers is
 * read from fingerDown, and where the plane went from its place on the screen, which is compared
 * with the finger's x.
 */
#include "engine/draw/Camera.h"
#include "player/MovementTouchControl.h"
#include "ui/WholeGame.h"

namespace game {
namespace {

struct SecondFinger : WholeGame {
    void finger(int id, TouchPhase phase, Vector2 place) {
        Input::feed(Touched{id, phase, place});
        // Time passes after each event, so a began and an ended make two separate moments for the
        // game.
        scene->seconds(0.1);
    }
    void tapWithSecond(Vector2 place) {
        finger(2, TouchPhase::began, place);
        finger(2, TouchPhase::ended, place);
    }
    void tapWithSecond(const char* path) {
        const auto corners = game->menuController->object().find(path)->component<WidgetRect>()->worldCorners();
        // Corners 0 and 2 lie opposite each other: (100, 50) and (300, 150) give a tap at (200,
        // 100).
        const Vector3 middle = (corners[0] + corners[2]) / 2;
        tapWithSecond({middle.x, middle.y});
    }
    float planeAcross() { return game->mainCamera->worldToScreen(game->player->object().position()).x; }
};

TEST_F(SecondFinger, PausesAndGoesOnWhileTheFirstHoldsThePlane) {
    launch({{"platform", "android"}});
    takeOff();
    scene->seconds(1);
    // Finger 1 stays down through both rounds below, so pausing and going on must keep it as the
    // one that steers.
    finger(1, TouchPhase::began, {400, 150});
    const MovementTouchControl& steering = *game->player->playerMovement;
    for (int time = 0; time < 2; ++time) {
        SCOPED_TRACE(time);
        // A tap far to the right must not pull the plane over: it still has to be within 10 of
        // 400.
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
    // Comes down before the first is lifted, so it was never the steering finger. It takes over
    // only when it moves, and the plane then goes to 860.
    finger(2, TouchPhase::began, {900, 150});
    finger(1, TouchPhase::ended, {400, 150});
    EXPECT_FALSE(steering.fingerDown) << "the other one only rests there";
    finger(2, TouchPhase::moved, {860, 150});
    scene->seconds(1);
    EXPECT_TRUE(steering.fingerDown);
    EXPECT_NEAR(planeAcross(), 860, 10);
}

TEST_F(SecondFinger, FliesOnceTheFirstWasLiftedElsewhere) {
    launch({{"platform", "android"}});
    takeOff();
    scene->seconds(1);
    for (int time = 0; time < 2; ++time) {
        SCOPED_TRACE(time);
        finger(1, TouchPhase::began, {500, 150});
        EXPECT_TRUE(game->player->playerMovement->fingerDown);
        // Finger 1 gets no ended event, as its lifting happens while the attention is elsewhere.
        // If it were still held to be down, finger 2 could not steer afterwards.
        for (const Attention where : {Attention::elsewhere, Attention::here}) {
            Input::feed(AttentionMoved{where});
            scene->seconds(0.5);
        }
        EXPECT_FALSE(game->player->playerMovement->fingerDown);
        tapWithSecond("PausedGamePanel/Card/Resume");
        scene->seconds(4);
        finger(2, TouchPhase::began, {800, 150});
        scene->seconds(1);
        EXPECT_NEAR(planeAcross(), 800, 10);
        // Lifted, so that the second round begins with no finger on the screen.
        finger(2, TouchPhase::ended, {800, 150});
    }
}

TEST_F(SecondFinger, SteersFromBesideANotchAndFromTheHomeBar) {
    launch({{"platform", "android"}, {"safeLeft", "90"}, {"safeRight", "60"}, {"safeBottom", "40"}});
    takeOff();
    scene->seconds(1);
    const MovementTouchControl& steering = *game->player->playerMovement;
    // The first place is inside the left margin of 90, the second hard by the right edge and the
    // last inside the bottom margin of 40. Such margins keep widgets away, but not the steering.
    for (const Vector2 place : {Vector2{10, 300}, Vector2{1270, 300}, Vector2{640, 5}}) {
        SCOPED_TRACE(place.x);
        finger(1, TouchPhase::began, place);
        EXPECT_TRUE(steering.fingerDown);
        finger(1, TouchPhase::ended, place);
        EXPECT_FALSE(steering.fingerDown);
    }
}

}  // namespace
}  // namespace game
