/*
 * Puts the death camera's picture into up to two photo frames when the panel comes in. Where
 * photos are copied, it also listens for the finished copy and puts that into the first frame, and
 * it has the copy destroyed once the panel has gone.
 */
#include "screens/gameover/DeathPolaroidBanner.h"

#include <utility>

#include "engine/core/World.h"
#include "engine/draw/RenderTexture.h"
#include "engine/interface/Image.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "services/sharing/SharePolariod.h"
#include "world/cameras/DeathCameraController.h"

namespace game {

COMPONENT(DeathPolaroidBanner) {
    FIELD(deathCam);
    FIELD(sharePolaroid);
    FIELD(sharePolariodMini);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveOut);
}

void DeathPolaroidBanner::panelWillMoveIn() {
    // The flag is set only where photos are copied, and it keeps later moves from adding the
    // observer a second time.
    if (DeathCameraController::copiesPhotos() && !std::exchange(isObserving_, true))
        NotificationServer::instance().addObserver(*this, "NewKioHackDeathTextureAvailable",
                                                   &DeathPolaroidBanner::SetKioHackDeathTexture);
    // Looked up only once found missing, then kept for the later moves. With no camera in the
    // scene the frames are left as they are.
    if (!deathCam) deathCam = findComponent<DeathCameraController>();
    for (const Ref<SharePolariodMini>& photo : {sharePolaroid, sharePolariodMini})
        if (photo && deathCam) photo->SetRenderTexture(deathCam->deathTexture);
}

void DeathPolaroidBanner::panelDidMoveOut() {
    if (deathCam && DeathCameraController::copiesPhotos()) deathCam->DestroyKioHackDeathTexture();
}

void DeathPolaroidBanner::SetKioHackDeathTexture() {
    // The notification can come while the frame, the camera or the copy is missing, and then
    // nothing changes.
    if (!sharePolaroid || !deathCam || !deathCam->kioHackDeathTexture) return;
    ZDebug::Log("Death polaroid banner showing kio hack texture: ", deathCam->kioHackDeathTexture->name);
    // Only `sharePolaroid` takes the copy, and its object must have an Image.
    sharePolaroid->object().component<Image>()->picture = deathCam->kioHackDeathTexture;
}

}  // namespace game
