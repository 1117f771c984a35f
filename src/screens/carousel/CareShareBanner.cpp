/*
 * Hands the carousel camera's texture to the polaroid as the panel moves in; without a camera or
 * polaroid it leaves things as they are.
 */
#include "screens/carousel/CareShareBanner.h"

#include "engine/core/World.h"
#include "services/sharing/SharePolariod.h"
#include "world/cameras/CarouselShareCameraController.h"

namespace game {

COMPONENT(CareShareBanner) {
    FIELD(sharePolaroid);
    MESSAGE(panelWillMoveIn);
}

void CareShareBanner::panelWillMoveIn() {
    const Ref<CarouselShareCameraController> camera = findComponent<CarouselShareCameraController>();
    if (camera && sharePolaroid) sharePolaroid->SetRenderTexture(camera->shareTexture);
}

}  // namespace game
