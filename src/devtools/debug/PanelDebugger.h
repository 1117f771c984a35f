#pragma once
#include "engine/core/Component.h"

namespace game {

/// Logs when its panel comes and goes.
class PanelDebugger : public Component {
public:
    void panelWillMoveIn() const;
    void panelWillMoveOut() const;
};

}  // namespace game
