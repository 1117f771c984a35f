// What cameras other than the game's own can be given.
#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/effects/DebugLines.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/Gizmos.h"

namespace game {
namespace {

struct SceneCamerasTest : testing::Test {
    SceneCamerasTest() { scene.add<AnimationHelper>(); }
    // The window size outlives the scene, so it is put back for the tests that follow.
    ~SceneCamerasTest() override { Screen::open(Screen::Kind::none, 1280, 720); }

    TestScene scene;
};

TEST_F(SceneCamerasTest, AWideScreenIsSeenThroughALongerLensAndShowsAsMuch) {
    EnvironmentController::addEnvironmentValueForKey("itchio", "marketplaceForLinking");  // a desktop
    const struct {
        const char* name;
        int width, height, widescreen;
        // Only a wide window with widescreen chosen changes the lens: 40 times 900 / 1600 is 22.5.
        // The other two keep the 40 they were built with.
        float fieldOfView;
    } rows[] = {{"wide", 1600, 900, 1, 22.5f}, {"cockpit", 1600, 900, 0, 40}, {"tall", 900, 1600, 1, 40}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        Screen::open(Screen::Kind::none, row.width, row.height);
        preferences().setInt("fullWidescreenMode", row.widescreen);
        int told = 0;
        // Listens before the camera is built, so that nothing told during its start is missed.
        NotificationServer::instance().addObserver(&scene.object("Ear"), "CameraPositionWasChanged", [&] { ++told; });
        Camera& camera = *scene
                              .build(R"(
object Eye
    position 0 20 -9
    rotation 65 0 0
    Camera
        fieldOfView 40
    CameraFOVController
)")
                              ->component<Camera>();
        // The depth at which the middle of the lower edge meets a plane at height 1. It must stay
        // the same when angle and position change together.
        const auto lowerEdge = [&] {
            const Ray ray = camera.viewportRay({0.5f, 0});
            return ray.at((1 - ray.origin.y) / ray.direction.y).z;
        };
        const float before = lowerEdge();
        scene.frames();
        EXPECT_EQ(camera.fieldOfView, row.fieldOfView);
        // The comparison counts as 1 or 0: one notification where the lens has changed, none where
        // it has not.
        EXPECT_EQ(told, row.fieldOfView == 22.5f);
        EXPECT_NEAR(lowerEdge(), before, 0.01f);
    }
}

TEST_F(SceneCamerasTest, OneNodsAfterThePlayerAndHurriesAtTheStart) {
    SceneObject& room = *scene.build(R"(
object Room
    object Player
        position 4 0 10
    object Eye
        position 0 10 0
        CameraRoll
            playerTarget ../Player
)");
    const SceneObject& eye = *room.find("Eye");
    // From the eye to the player it is 4, -10, 10. The 4 is left out, so the eye ends up looking
    // 45 degrees down and straight ahead.
    const Vector3 aim = Vector3{0, -10, 10}.normalized();  // never to the side
    scene.seconds(0.2);
    const float slowly = distance(eye.forward(), aim);
    // Turned back to its first direction, so that both stretches of 0.2 seconds start with the
    // same way to go and can be compared.
    room.find("Eye")->setRotation({});
    post("GameShouldRestartNotification");
    scene.seconds(0.2);
    // After a restart less than 0.6 of the earlier gap may be left in the same time.
    EXPECT_LT(distance(eye.forward(), aim), 0.6f * slowly);
    scene.seconds(6);
    EXPECT_LT(distance(eye.forward(), aim), 0.01f);
}

TEST_F(SceneCamerasTest, TheOneOfTheHangarLeadsToTheFlightAndBackEachTime) {
    SceneObject& places = *scene.build(R"(
object Places
    object Flight
        position 0 40 -18
        rotation 65 0 0
    object Eye
        position 3 2 1
        Camera
        FitOutScreenCamera
            mainCameraTransform ../Flight
)");
    SceneObject &eye = *places.find("Eye"), &flight = *places.find("Flight");
    const auto isOn = [&] { return eye.component<Camera>()->isActive(); };
    // Twice, because the second journey has to start from what the first return left behind.
    for (int time = 0; time < 2; ++time) {
        eye.send("slewToPlayPosition");
        scene.seconds(0.7);
        EXPECT_TRUE(isOn());
        // The flight takes between 0.7 and 1.7 seconds. The camera stays on while it travels and
        // goes off once it has arrived.
        scene.seconds(1);
        EXPECT_FALSE(isOn());
        EXPECT_LT(distance(eye.position(), flight.position()), 0.01f);
        EXPECT_LT(distance(eye.forward(), flight.forward()), 0.01f);
        eye.send("slewToFitOutPosition");
        // Asked without a frame in between: the camera must be on from the very start of the way
        // back.
        EXPECT_TRUE(isOn());
        scene.seconds(1.7);
        // Back to the place and direction it was built with, which nothing in the message tells
        // it.
        EXPECT_LT(distance(eye.position(), {3, 2, 1}), 0.01f);
        EXPECT_LT(distance(eye.forward(), Vector3::forward), 0.01f);
    }
}

TEST_F(SceneCamerasTest, OneSeesAsMuchAsACanvasIsHigh) {
    SceneObject& room = *scene.build(R"(
object Room
    object Sheet
        scale 0.01
        WidgetRect
            extraSize 100 720
    object Eye
        Camera
            orthographic yes
        OrthoCameraToUICameraSizeMatcher
            theCamera .
            uiRect ../Sheet
)");
    scene.frames();
    // An orthographic size is half the height that is seen: 720 by the scale of 0.01 is 7.2, and
    // half of that 3.6.
    EXPECT_FLOAT_EQ(room.find("Eye")->component<Camera>()->orthographicSize, 3.6f);
}

TEST_F(SceneCamerasTest, GuideLinesGoFromDotToDotAndPassOverWhatIsGone) {
    scene.build(R"(
object Way
    ConnectTheDotsGizmo
        dots 1, 2, 3, 4
    object 1
    object 2
        position 1 0 0
    object 3
        position 2 0 0
    object 4
        position 3 0 0
)");
    Gizmos::current().show(true);
    Gizmos::current().frameBegins();
    // Four dots in a row are joined by three lines.
    EXPECT_EQ(DebugLines::current().lines().size(), 3u);
    scene.frames();
    // The list of dots still has four entries, the last of them now leading nowhere.
    scene.world.destroyNow(*scene.world.find("Way/4"));
    Gizmos::current().frameBegins();
    // Only the line from 3 to 4 is missing. Two also means that the three lines of the earlier
    // frame are no longer counted.
    EXPECT_EQ(DebugLines::current().lines().size(), 2u);
}

}  // namespace
}  // namespace game
