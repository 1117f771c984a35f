#pragma once
#include "engine/core/Component.h"

namespace game {

class DeathCameraController;
class SharePolariodMini;

/// Shows the photo of the last flight's end.
class DeathPolaroidBanner : public Component {
public:
    Ref<DeathCameraController> deathCam;                      // none is that of the scene
    Ref<SharePolariodMini> sharePolaroid, sharePolariodMini;  // each may be missing

    void panelWillMoveIn();
    void panelDidMoveOut();

private:
    void SetKioHackDeathTexture();

    bool isObserving_ = false;
};

}  // namespace game
