/*
 * Renders the share camera into a texture that is made once at start, then opens the panel that
 * offers the photo. snapPhoto() runs this as a routine, so start() must have come first.
 */
#include "world/cameras/CarouselShareCameraController.h"

#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/interface/Label.h"
#include "gameflow/GameController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/WorldUIParker.h"

namespace game {

COMPONENT(CarouselShareCameraController) {
    BASE(PhotoStudio);
    FIELD(shareCam);
    FIELD(shareLabel);
    FIELD(shareProgressLabel);
}

void CarouselShareCameraController::start() {
    shareTexture = RenderTexture::make(renderTextureWidth, renderTextureHeight);
    activateScene(false);
    worldUI = findComponent<WorldUIParker>();
}

Routine CarouselShareCameraController::takePhoto() {
    // Changes made to the stage during this frame are in place by the time the camera renders.
    co_await endOfFrame();
    expose(*shareCam, shareTexture);
    GameController::instance()->menuController->showPanelWithName("CarouselSharePanel", 0.2f);
}

}  // namespace game
