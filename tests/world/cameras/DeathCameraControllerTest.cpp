/*
 * Checks the photo of a lost flight in the running game. Staging puts the pilot and the enemy that
 * killed him before a camera of their own; the crash then leads to the picture, after which the
 * props are cleared away and the camera is switched off. A staging may be repeated without a
 * photo, and must then replace the props of the one before.
 */
#include "world/cameras/DeathCameraController.h"

#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/models/MeshRenderer.h"
#include "ui/WholeGame.h"
#include "world/cameras/DeathCamTransformController.h"

namespace game {

using DeathCameraControllerTest = WholeGame;

TEST_F(DeathCameraControllerTest, PilotAndEnemyStandInThePictureUntilItIsTaken) {
    launch();
    takeOff();
    const Ref<DeathCameraController> photographer = findComponent<DeathCameraController>();
    game->player->killedByEnemyID = "enemy_bot_whale";
    for (int staging = 0; staging < 20; ++staging) {
        photographer->prepareShot();
        scene->frames();
        // Fixed to a square, because the sideways place in the viewport depends on the shape of
        // the picture.
        photographer->deathCam->aspect = 1;
        for (const Ref<SceneObject>& spot : {photographer->headPosition, photographer->enemyPosition}) {
            ASSERT_EQ(spot->children().size(), 1u) << "none is left from a photo that was never taken";
            const Vector3 seen = photographer->deathCam->worldToViewport(spot->position());
            EXPECT_NEAR(seen.x, 0.5f, 0.3f);
            EXPECT_NEAR(seen.y, 0.55f, 0.3f);
        }
    }

    // With no killer named, the enemy's spot has to be empty after the next staging, although the
    // last one filled it.
    game->player->killedByEnemyID.clear();
    crashNow();
    scene->frames();
    EXPECT_TRUE(photographer->enemyPosition->children().empty());
    // One frame after the crash the photo is not there yet; a second later it is.
    EXPECT_FALSE(photographer->kioHackDeathTexture);
    scene->seconds(1);
    EXPECT_TRUE(photographer->headPosition->children().empty());
    EXPECT_FALSE(photographer->deathCam->isEnabled());
    ASSERT_TRUE(photographer->kioHackDeathTexture);
    EXPECT_EQ(photographer->kioHackDeathTexture->width(), photographer->deathTexture->width());
}

TEST_F(DeathCameraControllerTest, WithoutAnyStagingThereIsStillAPhoto) {
    launch();
    takeOff();
    const Ref<DeathCameraController> photographer = findComponent<DeathCameraController>();
    // Takes away all stagings there are to choose from. The photo must not depend on them.
    photographer->transformController->transformGroup.clear();
    crash();
    EXPECT_TRUE(photographer->kioHackDeathTexture);
}

}  // namespace game
