/*
 * Checks the scrolling backdrop and the clouds by letting time pass in a small scene. The backdrop
 * is measured through the camera, the clouds by their positions.
 */
#include "TestScene.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "world/sky/Cloud.h"

namespace game {

TEST(BackgroundTileAnimator, FillsTheViewOfAnyShapeWithSquarePictures) {
    TestScene scene;
    scene.content("Material sky");
    const SceneObject* camera = scene.build(R"(
object Camera
    rotation 65 0 0
    Camera
    object Backdrop
        MeshRenderer
            materials sky
        BackgroundTileAnimator
            myCamera ..
)");
    // Upright and lying screens follow each other in one scene, so the backdrop has to adapt to a
    // new shape while it runs.
    for (const Vector2 screen : {Vector2{720, 1280}, {1280, 720}}) {
        Screen::open(Screen::Kind::none, int(screen.x), int(screen.y));
        scene.seconds(1.25);
        // A corner of the unit square that lands on (1, 1) in the viewport means that the picture
        // ends exactly at the screen's edge.
        const Vector3 corner =
            camera->component<Camera>()->worldToViewport(camera->find("Backdrop")->toWorld({0.5f, 0.5f, 0}));
        EXPECT_NEAR(corner.x, 1, 0.001f);
        EXPECT_NEAR(corner.y, 1, 0.001f);
        const Ref<Material> sky = Assets::current().get<Material>("sky");
        // Five pictures fit the height, so the width takes 5 * 720 / 1280 = 2.8125 of them upright
        // and about 8.89 lying.
        EXPECT_NEAR(sky->textureScale.x, 5 * screen.x / screen.y, 0.001f);
        EXPECT_NEAR(sky->textureOffset.y, 0.25f, 0.02f);
    }
}

TEST(Cloud, ComesRoundOnlyWhenItRisesAndStaysWhenCalledBackInTime) {
    TestScene scene;
    scene.add<AnimationHelper>();
    SceneObject& rising = scene.add<Cloud>({{"speed", 10}})->object();
    const SceneObject& sinking = scene.add<Cloud>({{"speed", -10}})->object();
    scene.seconds(3);
    // Three seconds at speed 10 would lead to 30; -10 shows that the cloud was set back by 40 on
    // its way. The sinking one just goes on to -30.
    EXPECT_NEAR(rising.position().y, -10, 0.5f);
    EXPECT_NEAR(sinking.position().y, -30, 0.5f);

    post("CloudsShouldHideNotification");
    scene.seconds(0.8);
    // The call comes while the cloud is still leaving. The end of that movement must not switch it
    // off or carry it aside afterwards.
    post("CloudsShouldShowNotification");
    scene.seconds(1);
    EXPECT_TRUE(rising.isActive());
    EXPECT_NEAR(rising.position().x, 0, 0.01f);
}

}  // namespace game
