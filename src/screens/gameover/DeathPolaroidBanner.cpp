#include "screens/gameover/DeathPolaroidBanner.h"

#include "engine/core/World.h"
#include "engine/draw/RenderTexture.h"
#include "services/sharing/SharePolariod.h"
#include "world/cameras/DeathCameraController.h"

namespace game {

COMPONENT(DeathPolaroidBanner) {
    FIELD(deathCam);
    FIELD(sharePolaroid);
    MESSAGE(panelWillMoveIn);
}

void DeathPolaroidBanner::panelWillMoveIn() {
    if (!deathCam) deathCam = findComponent<DeathCameraController>();
    if (deathCam) sharePolaroid->SetRenderTexture(deathCam->deathTexture);
}

}  // namespace game
