#pragma once
#include "engine/core/Component.h"

namespace game {

/// Its panel leaves as soon as it has come.
class CameraFlashPanelController : public Component {
public:
    void panelDidMoveIn();
};

}  // namespace game
