/*
 * Checks where the main camera stands for a given window, preference and shake. The fixture places
 * a camera, opens a window of some size and runs the animator's two start-up steps; after that,
 * notifications and frames drive it. Results are read from the camera's place, or from where the
 * picture's edges meet a plane at height 1. The window size is global, so the fixture puts it back
 * at the end.
 */
#include "world/cameras/CameraAnimator.h"

#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "foundation/NotificationServer.h"

namespace game {
namespace {

struct CameraAnimatorTest : testing::Test {
    CameraAnimatorTest() {
        EnvironmentController::addEnvironmentValueForKey("itchio", "marketplaceForLinking");  // a desktop
        camera.fieldOfView = 40;
        camera.isMain = true;
        camera.object().setPosition({0, 20, -9});
        camera.object().setEulerAngles({65, 0, 0});
    }
    ~CameraAnimatorTest() override { Screen::open(Screen::Kind::none, 1280, 720); }
    void start(int width, int height) {
        Screen::open(Screen::Kind::none, width, height);
        // Cleared so that a start for one window leaves nothing to the next. The window is opened
        // before bootstrap, which goes by its shape.
        animator.widescreenDistance = 0;
        animator.bootstrap();
        animator.bootstrapDidComplete();
    }
    /// Where the middle of the picture's lower or upper edge lies on the plane.
    float depthAt(float edge) const {
        const Ray ray = camera.viewportRay({0.5f, edge});
        // Follows the ray until its height is 1 and takes the depth there. Straight ahead from
        // height 20, looking 65 degrees down, that is about 21 units along the ray, at a depth of
        // about -0.14.
        return ray.at((1 - ray.origin.y) / ray.direction.y).z;
    }
    static void post(const char* name) { NotificationServer::instance().postNotification(name); }
    Vector3 place() const { return camera.object().localPosition(); }

    // The order of these three matters: the camera is made in the scene and the animator on the
    // camera's object.
    TestScene scene;
    Camera& camera = *scene.add<Camera>();
    CameraAnimator& animator = camera.object().add<CameraAnimator>();
};

TEST_F(CameraAnimatorTest, AWideScreenShowsAsMuchOfTheFieldFromFurtherAway) {
    const float lower = depthAt(0), upper = depthAt(1);
    start(1600, 900);
    // This is 40 times 900 / 1600. With the smaller angle the camera must stand higher for both
    // edges to stay where they were.
    EXPECT_EQ(camera.fieldOfView, 22.5f);
    EXPECT_GT(place().y, 25);
    EXPECT_NEAR(depthAt(0), lower, 0.01f);
    EXPECT_NEAR(depthAt(1), upper, 0.01f);
}

TEST_F(CameraAnimatorTest, StandsWhereScreenAndPlayerWantIt) {
    const struct {
        const char* name;
        int width, height, widescreen, zoom;
        // Units behind the home position, against the direction of view. Zoom takes 5, from
        // proModeDistance, and a narrow window 6; the two are not added up to 11.
        float back;
    } rows[] = {
        {"plain", 900, 1600, 0, 0, 0},
        {"zoom", 900, 1600, 0, 1, 5},
        {"zoom on a tall window, though widescreen is chosen", 900, 1600, 1, 1, 5},
        {"narrow", 700, 1600, 0, 0, 6},
        {"narrow with zoom", 700, 1600, 0, 1, 6},
    };
    const Vector3 home = place(), forward = camera.object().forward();
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        preferences().setInt("fullWidescreenMode", row.widescreen);
        preferences().setInt("ProMode", row.zoom);
        // Every row starts from home, or the distances of earlier rows would pile up.
        camera.object().setLocalPosition(home);
        animator.proModeDistance = -5;
        start(row.width, row.height);
        post("ProModePreferencesDidChangeNotification");
        EXPECT_NEAR(distance(place(), home - forward * row.back), 0, 0.001f);
    }
}

TEST_F(CameraAnimatorTest, AWindowOfAnotherShapeIsMeasuredAnew) {
    start(1600, 900);
    scene.frames();
    const Vector3 wide = place();
    int measured = 0;
    // One change of the window must be told once, not once per camera move or frame.
    NotificationServer::instance().addObserver(&camera.object(), "CameraPositionWasChanged", [&] { ++measured; });
    Screen::open(Screen::Kind::none, 700, 1600);
    scene.frames();
    EXPECT_NEAR(distance(place(), wide), 6, 0.001f);
    EXPECT_EQ(measured, 1);
    Screen::open(Screen::Kind::none, 1600, 900);
    scene.frames();
    // Compared exactly: going narrow and back must leave no remainder.
    EXPECT_EQ(place(), wide);
}

TEST_F(CameraAnimatorTest, OneShakeAtATimeAndNoneForWhoDislikesIt) {
    start(900, 1600);
    // Makes the small shake outlast the wait below. Had it been taken up during the first shake,
    // the camera would still be moving after 1.1 seconds.
    animator.camSmallShakeDuration = 5;
    const Vector3 rest = place();
    post("cameraShakeNotification");
    scene.frames(5);
    EXPECT_NE(place(), rest);
    post("cameraSmallShakeNotification");
    scene.seconds(1.1);
    EXPECT_EQ(place(), rest);
    preferences().setInt("CameraShakeEnabled", 0);
    // The new preference is announced before the next shake is asked for.
    post("CameraShakePreferencesDidChangeNotification");
    post("cameraShakeNotification");
    scene.frames(5);
    EXPECT_EQ(place(), rest);
}

}  // namespace
}  // namespace game
