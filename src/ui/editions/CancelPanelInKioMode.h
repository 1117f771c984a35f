#pragma once
#include "engine/core/Component.h"

namespace game {

/// Its panel never comes at an exhibition.
class CancelPanelInKioMode : public Component {
public:
    void panelWillMoveIn();
};

}  // namespace game
