/*
 * Photographs the pilot with the camera below his head mount and shows the picture on a banner.
 * RecurringSpecial calls perform, which renders a single picture into a texture, opens the flash
 * and the banner, and hands the texture over on the next frame. The texture is made for the first
 * photo, reused for later ones and discarded when the special ends.
 */
#include "player/specials/SelfieCatCameraController.h"

#include "engine/core/World.h"
#include "engine/data/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "screens/hud/MiniPolaroidBanner.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(SelfieCatCameraController) {
    FIELD(renderTextureWidth);
    FIELD(renderTextureHeight);
    FIELD(initialSelfieDelay);
    FIELD(selfieInterval);
    FIELD(selfieIntervalRandomness);
    FIELD(spinCharacter);
    MESSAGE(specialShouldStart);
    MESSAGE(specialShouldEnd);
}

void SelfieCatCameraController::specialShouldEnd() {
    // Comes first, so that the loop is stopped and the banner hidden before the texture goes.
    RecurringSpecial::specialShouldEnd();
    if (selfieTexture) Assets::current().discard(*selfieTexture);
    // Being null makes prepareCamera create a new texture after the next start.
    selfieTexture = nullptr;
}

void SelfieCatCameraController::perform() {
    const Ref<GameController> game = GameController::instance();
    const SceneObject& headMount = *game->player->headMount;
    if (!prepareCamera(headMount)) return ZDebug::LogError("CANNOT FIND CAMERA FOR SELFIES!!");

    SceneObject& seat = *headMount.parent();
    // Kept so that the half turn lasts just for the render call and the seat then returns to
    // exactly where it was.
    const Quaternion before = seat.localRotation();
    if (spinCharacter) seat.rotate({0, 180, 0});
    selfieCam->render();
    seat.setLocalRotation(before);

    game->menuController->showPanelWithName("CameraFlashPanel");
    showForAWhile("MiniPolaroidBanner");
    AnimationHelper::playOnNextFrame(this, [this] {
        if (const Ref<MiniPolaroidBanner> banner = findComponent<MiniPolaroidBanner>())
            banner->showPolaroid(selfieTexture);
    });
}

bool SelfieCatCameraController::prepareCamera(const SceneObject& headMount) {
    selfieCam = headMount.componentBelow<Camera>(true);
    if (!selfieCam) return false;
    if (!selfieTexture) selfieTexture = RenderTexture::make(renderTextureWidth, renderTextureHeight);
    selfieCam->object().setActive(true);
    selfieCam->target = selfieTexture;
    // A square picture, which fits the default texture of 256 by 256.
    selfieCam->aspect = 1;
    return true;
}

}  // namespace game
