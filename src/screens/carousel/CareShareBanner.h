#pragma once
#include "engine/core/Component.h"

namespace game {

class SharePolariod;

/// Shows the photo of the pilot that was taken on the carousel.
class CareShareBanner : public Component {
public:
    Ref<SharePolariod> sharePolaroid;

    void panelWillMoveIn();
};

}  // namespace game
