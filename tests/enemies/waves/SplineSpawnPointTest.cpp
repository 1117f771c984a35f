/*
 * Sends enemies along a spline and checks when they leave, what they may do while waiting and when
 * they are let go. The scene's path runs from x -4 to 4, so a flight at speed 2 takes 4 seconds.
 * Enemies are pooled: the path must forget a culled one, as the same object may soon serve
 * elsewhere. The later tests build paths of their own, which are generated before points are asked
 * for.
 */
#include "enemies/waves/SplineSpawnPoint.h"

#include "enemies/EnemyScene.h"
#include "enemies/waves/SplinePath.h"

namespace game {
namespace {

struct SplineSpawnPointTest : EnemyScene {
    Ref<SplineSpawnPoint> path = findComponent<SplineSpawnPoint>();

    // The speed is set by a message after spawning, which also reaches an enemy that still waits
    // for its delay.
    EnemyController& send(float delay) {
        EnemyController& fly = *path->spawnEnemy("fly", delay)->component<EnemyController>();
        fly.object().send("setSpeed", 2);
        return fly;
    }
    static float x(const EnemyController& enemy) { return enemy.object().position().x; }
};

TEST_F(SplineSpawnPointTest, LetsThemGoOneAfterAnotherInTheOrderOfTheirDelays) {
    const EnemyController* flies[] = {&send(0), &send(0.5f), &send(0), &send(0)};
    scene.seconds(1);
    // Seconds in flight, not delays. Starts are about 0.1 apart, so those without a delay leave at
    // 0, 0.1 and 0.2 and the second one at 0.6; after 1 second it is at -4 + 2 * 0.4 = -3.2.
    const float times[] = {1, 0.4f, 0.9f, 0.8f};
    for (int i = 0; i < 4; ++i) EXPECT_NEAR(x(*flies[i]), -4 + 2 * times[i], 0.12f) << i;
}

TEST_F(SplineSpawnPointTest, TheyWaitUnseenAndUnhurtAndLeaveAtTheEnd) {
    EnemyController& fly = send(0.5f);
    scene.seconds(0.4);
    EXPECT_EQ(x(fly), -4);
    EXPECT_FALSE(fly.mainCollider->isEnabled());
    scene.seconds(4);
    EXPECT_TRUE(fly.mainCollider->isEnabled());
    // It left at 0.5 and has flown 3.9 of the 4.4 seconds: -4 + 2 * 3.9 = 3.8. The next 0.3
    // seconds take it past the end at 4.
    EXPECT_NEAR(x(fly), 3.8f, 0.15f);
    scene.seconds(0.3);
    EXPECT_FALSE(fly.object().isActive());
    EXPECT_EQ(alive(), 0);
}

TEST_F(SplineSpawnPointTest, TheyFireOnlyOnTheirWay) {
    EnemyController& wasp = *path->spawnEnemy("wasp", 2)->component<EnemyController>();
    wasp.object().send("setSpeed", 1);
    // The order to fire comes while the wasp still waits, and must be kept until it sets off.
    wasp.object().send("startEnemyGuns", 5);
    scene.seconds(2);
    EXPECT_EQ(shotCount(), 0);
    scene.seconds(1);
    EXPECT_EQ(shotCount(), 1);
}

TEST_F(SplineSpawnPointTest, WhoStillWaitsWhenAllAreSentAwayNeverComes) {
    EnemyController &first = send(0), &second = send(9);
    scene.seconds(1);
    post("ForceAllEnemiesToExitNotification");
    EXPECT_TRUE(first.mover->fleeing);
    EXPECT_FALSE(second.object().isActive());
    // The first still counts as alive while it flees.
    EXPECT_EQ(alive(), 1);
}

TEST_F(SplineSpawnPointTest, WhoWentBackToThePoolIsNotSentOff) {
    EnemyController& gone = send(0);
    gone.cull();
    EnemyController& next = enemy("fly", {0, 1, 5});
    // The test means something only if the pool hands out the same object again; the path would
    // then drag it along if it had kept it.
    ASSERT_EQ(&next, &gone);
    next.mover->speed = 1;
    scene.seconds(1);
    EXPECT_LT(distance(next.object().position(), {0, 1, 4}), 0.05f);
    EXPECT_EQ(next.mover->type().name, "MovementSimpleForward");
}

TEST_F(SplineSpawnPointTest, APathRunsThroughItsPointsAtAnEvenSpeed) {
    SplinePath& line = *scene
                            .build(R"(
object Line
    SplinePath
    object 1
        position -4 3 0
    object 2
        position -3 0 0
    object 3
        position 4 0 0
)")
                            ->component<SplinePath>();
    // The first point is at height 3, but heights are levelled: with them the length would be
    // about 10.2, not 1 + 7 = 8. The points are also unevenly spaced, so equal parts must go by
    // length.
    line.generateSpline(1, 1);
    EXPECT_NEAR(line.curveLength(), 8, 0.05f);
    for (const float part : {0.f, 0.25f, 0.5f, 1.f})
        EXPECT_LT(distance(line.pointOnCurveAtLerp(part), {-4 + 8 * part, 1, 0}), 0.1f) << part;
    line.generateSpline(1.5f, 1);
    // The first argument stretches the width: -4 * 1.5 = -6.
    EXPECT_NEAR(line.startOfCurve().x, -6, 0.001f);
}

TEST_F(SplineSpawnPointTest, ItsSmoothnessSaysOnWhichSideOfAPointItSwingsOut) {
    SplinePath& corner = *scene
                              .build(R"(
object Corner
    SplinePath
    object 1
        position -4 0 0
    object 2
    object 3
        position 0 0 -4
)")
                              ->component<SplinePath>();
    // The path comes in to the right and leaves downwards. Swinging out late therefore shows in x,
    // and swinging out early shows in z, which is kept as y here.
    const auto swing = [&](float smoothness) {  // beyond the corner, to the right and upwards
        corner.smoothNess = smoothness;
        corner.generateSpline(1, 1);
        Vector2 most;
        for (float part = 0; part <= 1; part += 0.02f) {
            const Vector3 place = corner.pointOnCurveAtLerp(part);
            most = {std::max(most.x, place.x), std::max(most.y, place.z)};
        }
        return most;
    };
    const Vector2 even = swing(0), late = swing(-1), early = swing(1);
    EXPECT_NEAR(even.x, even.y, 0.05f);
    EXPECT_GT(late.x, even.x + 0.2f);
    EXPECT_NEAR(late.y, 0, 0.05f);
    EXPECT_GT(early.y, even.y + 0.2f);
    EXPECT_NEAR(early.x, 0, 0.05f);
}

TEST_F(SplineSpawnPointTest, APathOfOnePlaceIsAtItsEndAtOnce) {
    SplinePath& spot =
        *scene.build("object Spot\n    SplinePath\n    object 1\n        position 1 0 2\n")->component<SplinePath>();
    spot.generateSpline(1, 1);
    path->splinePath = spot;
    EnemyController& fly = send(0);
    EXPECT_EQ(fly.object().position(), Vector3(1, 1, 2));
    scene.frames(5);
    EXPECT_FALSE(fly.object().isActive());
}

TEST_F(SplineSpawnPointTest, PathsStretchToAWiderScreen) {
    scene.build("object Left\nobject Right\n    position 12 0 0\nobject Low\n    position 0 0 -10\n");
    SpawnController& spawns = *findComponent<SpawnController>();
    spawns.leftRef = scene.world.find("Left");
    spawns.rightRef = scene.world.find("Right");
    spawns.bottomLeftRef = scene.world.find("Low");
    spawns.adjustWidthAutomatically = true;
    NotificationServer::instance().postNotification("CameraPositionWasChanged");
    scene.frames(3);
    // The wider screen stretches the path by 1.2, from -4 to -4.8.
    EXPECT_NEAR(path->object().component<SplinePath>()->startOfCurve().x, -4.8f, 0.001f);
}

}  // namespace
}  // namespace game
