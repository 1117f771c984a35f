/*
 * Shows its image only while forceIPhoneX is set, checked at each enabling; without an
 * LODController it stays hidden.
 */
#include "ui/display/iPhoneXOverlayUI.h"

#include "engine/interface/Image.h"
#include "world/LODController.h"

namespace game {

COMPONENT(iPhoneXOverlayUI) {}

void iPhoneXOverlayUI::enabled() {
    const Ref<LODController> device = LODController::instance();
    object().component<Image>()->setEnabled(device && device->forceIPhoneX);
}

}  // namespace game
