/*
 * Checks how a camera turns world places into viewport and screen places and back, which points a
 * part of its picture covers, and which camera is the main one. The fixture opens a screen of 800
 * by 400 without a real window, so the picture is twice as wide as high, and the expected numbers
 * rest on that.
 */
#include "engine/draw/Camera.h"

#include "TestScene.h"
#include "engine/draw/Screen.h"

namespace engine {
namespace {

constexpr float kNear = 0.5f;

struct CameraTest : testing::Test {
    CameraTest() { Screen::open(Screen::Kind::none, 800, 400); }
    TestScene scene;
};

TEST_F(CameraTest, TurnsPlacesIntoEachOther) {
    const struct {
        const char* name;
        bool orthographic;
        Rect viewport;
        float aspect;
        // The third number is the depth along the view. With a field of view of 90 degrees the
        // picture reaches as far up as the depth, 10 at depth 10, and twice as far to the right.
        // At depth 5 it reaches 5, so 2.5 up is three quarters of the height, or 300 pixels.
        Vector3 world, inViewport, onScreen;  // seen from (0, 10, 0), looking down, with z up the screen
        // A picture narrower than this shows more instead of cutting the sides. The screen's 2 is
        // below 4, so the width stays that of aspect 4, 40 to the right, and the height grows from
        // 10 to 20. With 1 nothing changes.
        float leastAspect = 0;
    } rows[] = {
        {"the middle", false, {0, 0, 1, 1}, 0, {0, 0, 0}, {0.5f, 0.5f, 10}, {400, 200, 10}},
        {"the upper edge", false, {0, 0, 1, 1}, 0, {0, 0, 10}, {0.5f, 1, 10}, {400, 400, 10}},
        {"the right edge is as far again", false, {0, 0, 1, 1}, 0, {20, 0, 0}, {1, 0.5f, 10}, {800, 200, 10}},
        {"nearer things reach farther", false, {0, 0, 1, 1}, 0, {0, 5, 2.5f}, {0.5f, 0.75f, 5}, {400, 300, 5}},
        {"only the right half", false, {0.5f, 0, 0.5f, 1}, 0, {10, 0, 0}, {1, 0.5f, 10}, {800, 200, 10}},
        {"an aspect of its own", false, {0, 0, 1, 1}, 1, {10, 0, 0}, {1, 0.5f, 10}, {800, 200, 10}},
        {"orthographic", true, {0, 0, 1, 1}, 0, {4, 3, 2}, {1, 1, 7}, {800, 400, 7}},
        {"a picture that is too narrow", false, {0, 0, 1, 1}, 0, {40, 0, 20}, {1, 1, 10}, {800, 400, 10}, 4},
        {"a picture that is wide enough", false, {0, 0, 1, 1}, 0, {20, 0, 10}, {1, 1, 10}, {800, 400, 10}, 1},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        Camera& camera = *scene.add<Camera>();
        camera.object().setPosition({0, 10, 0});
        camera.object().setLocalEulerAngles({90, 0, 0});
        camera.fieldOfView = 90;
        camera.orthographic = row.orthographic;
        // Half the height of the orthographic picture: 2 up and, at twice the width, 4 to the
        // right. A point at height 3 has depth 7.
        camera.orthographicSize = 2;
        camera.viewport = row.viewport;
        camera.aspect = row.aspect;
        camera.leastAspect = row.leastAspect;
        camera.nearPlane = kNear;
        EXPECT_LT(distance(camera.worldToViewport(row.world), row.inViewport), 1e-4f);
        // Measured in pixels, hence the wider tolerance.
        EXPECT_LT(distance(camera.worldToScreen(row.world), row.onScreen), 0.02f);
        EXPECT_LT(distance(camera.viewportToWorld(row.inViewport), row.world), 1e-4f);
        EXPECT_LT(distance(camera.screenToWorld(row.onScreen), row.world), 1e-3f);

        const Ray ray = camera.screenRay({row.onScreen.x, row.onScreen.y});
        // The ray starts on the near plane, at height 9.5, and not at the camera.
        EXPECT_NEAR(ray.origin.y, 10 - kNear, 1e-4f);
        // Follows the ray to the height of the known point, which works for any length of the
        // direction.
        const Vector3 hit = ray.at((row.world.y - ray.origin.y) / ray.direction.y);
        EXPECT_LT(distance(hit, row.world), 1e-3f);
    }
}

TEST_F(CameraTest, ARegionHoldsWhatIsSeenInItsPartOfThePicture) {
    Camera& camera = *scene.add<Camera>();
    camera.object().setPosition({3, 20, -7});
    camera.object().setLocalEulerAngles({60, 20, 10});
    // Reaches beyond the left edge of the picture, so the region must not be cut to what is
    // visible. It spans x from -0.1 to 0.7 and y from 0.3 to 1.
    const Rect part{-0.1f, 0.3f, 0.8f, 0.7f};
    for (const bool orthographic : {false, true}) {
        camera.orthographic = orthographic;
        const ViewRegion region = camera.region(part);
        // The samples lie 0.01 to either side of each edge, at two depths, so a border plane that
        // is slightly off shows up.
        for (const float x : {-0.11f, -0.09f, 0.69f, 0.71f})
            for (const float y : {0.29f, 0.31f, 0.99f, 1.01f})
                for (const float distance : {1.0f, 50.0f})
                    EXPECT_EQ(region.contains(camera.viewportToWorld({x, y, distance})), part.contains({x, y}))
                        << x << " " << y << " " << distance << (orthographic ? " orthographic" : "");
    }
}

TEST_F(CameraTest, TheMainOneIsTheActiveOneThatIsMarked) {
    scene.add<Camera>();
    EXPECT_FALSE(Camera::main());
    Camera* marked = scene.add<Camera>({{"isMain", true}});
    EXPECT_EQ(Camera::main(), marked);
    // With the marked camera hidden there is no main one; the unmarked camera does not step in.
    marked->object().setActive(false);
    EXPECT_FALSE(Camera::main());
}

}  // namespace
}  // namespace engine
