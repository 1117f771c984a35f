#pragma once
#include "engine/core/Component.h"

namespace game {

/// Lets its panel in only when the next flight is a ball game.
class BallModeTooltip : public Component {
public:
    void panelWillMoveIn();
};

}  // namespace game
