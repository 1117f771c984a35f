/*
 * Tests a roll that follows a plane's sideways speed, driven by moving the plane by hand frame by
 * frame, and a hop that lasts from one message to the next.
 */
#include "player/PlaneRollController.h"

#include "player/SecondaryMovementHop.h"
#include "player/ShootingRange.h"

namespace game {
namespace {

struct PlaneRollControllerTest : ShootingRange {
    /// For half a second.
    void drift(SceneObject& plane, float speed) {
        for (int i = 0; i < 30; ++i) {
            plane.setPosition(plane.position() + Vector3::right * (speed / 60));
            scene.frames();
        }
    }
    /// From -180 to 180.
    static float roll(const SceneObject& plane) {
        // Euler angles are read here as 0 to 360, so 347.5 becomes -12.5.
        const float angle = plane.localEulerAngles().z;
        return angle > 180 ? angle - 360 : angle;
    }
};

TEST_F(PlaneRollControllerTest, LeansIntoAQuickTurnOnly) {
    const struct { float speed, roll; } rows[] = {{0.9f, 0}, {5, -12.5f}, {-5, 12.5f}};
    for (const auto& [speed, expected] : rows) {
        SceneObject& plane = scene.add<PlaneRollController>()->object();
        drift(plane, speed);
        EXPECT_NEAR(roll(plane), expected, 1) << speed;
        // Three drifts make 1.5 seconds; the roll stops at twice its value after the first, 25
        // degrees for a speed of 5.
        drift(plane, speed);
        drift(plane, speed);
        EXPECT_NEAR(roll(plane), expected * 2, 0.1f) << "no further";
        game->gameIsPaused = true;
        drift(plane, 0);
        EXPECT_NEAR(roll(plane), expected * 2, 0.1f) << "paused";
        game->gameIsPaused = false;
    }
}

TEST_F(PlaneRollControllerTest, AHopGoesOnUntilItIsStopped) {
    auto* hop = scene.add<SecondaryMovementHop>({{"hopTime", 0.5f}});
    // The curve is flat at 1, so the height is the same at whatever point of a hop the 3 seconds
    // end.
    hop->yMovement = Curve::linear(0, 1, 1, 1);
    hop->object().broadcast("activateSecondaryMovement", true);
    scene.seconds(3);
    EXPECT_EQ(hop->object().localPosition().y, 1);
    hop->object().broadcast("activateSecondaryMovement", false);
    scene.seconds(1);
    EXPECT_EQ(hop->object().localPosition(), Vector3());
}

}  // namespace
}  // namespace game
