/*
 * Checks the components that fit a camera to a box and those that place or turn objects by the
 * camera. Each test builds its scene from text and compares the result with positions and
 * directions worked out by hand.
 */
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "toolkit/geometry/SoundMesh.h"
#include "toolkit/geometry/cameras/QZAnchor.h"

namespace Tessera {

TEST(FitCameraToQZBounds, FramesABoxThatWakesAfterIt) {
    TestScene scene;
    Screen::open(Screen::Kind::none, 1280, 720);
    const SceneObject& object = *scene.build(R"(
object Camera
    position 0 7 0
    rotation 90 0 0
    Camera
        orthographic yes
    FitCameraToQZBounds
        target /Box
object Box
    position 3 1 4
    QZBounds
        bounds 0 0 0 4 1 2)");
    // The camera looks straight down, so the world's z is up on the screen and depth is 7 - 0 = 7.
    // The box measures 4 to 2, not 16 to 9, and still its corner lands on (1, 1).
    expectNear(object.component<Camera>()->worldToViewport({7, 0, 6}), {1, 1, 7});
}

TEST(ToolkitCameras, PinTurnAndFollow) {
    TestScene scene;
    Screen::open(Screen::Kind::none, 1280, 720);
    scene.build(R"(
object Camera
    position 5 0 0
    rotation 0 90 0
    Camera
        isMain yes
        nearPlane 1
object Pinned
    QZAnchor
        viewportPosition 0.5 0.5 0
object Board
    QZBillboard
        faceCamera /Camera
object Sign
    Billboarder
        lookAway yes
object Looker
    QZLookAtTarget
        target /Camera
        rotationOffset 90 0 0
object Slow
    CameraLookAtTarget
        target /Camera
        speed 5)");
    scene.frames(1, 0.1);
    const auto at = [&](const char* name) { return scene.world.find(name); };
    // The camera stands at x = 5 looking along +x, so the object is pinned 10 ahead of it.
    expectNear(at("Pinned")->position(), {15, 0, 0});
    // The anchor does its work once and then removes itself.
    EXPECT_FALSE(at("Pinned")->component<QZAnchor>());
    expectNear(at("Board")->forward(), -Vector3::right);
    expectNear(at("Sign")->forward(), -Vector3::right);
    // Looking along +x and then pitching by 90 degrees brings the up axis to +x.
    expectNear(at("Looker")->up(), Vector3::right);
    // The target lies 90 degrees to the side; speed 5 times 0.1 seconds covers half of that.
    EXPECT_NEAR(at("Slow")->eulerAngles().y, 45, 0.01f);
}

}  // namespace Tessera
