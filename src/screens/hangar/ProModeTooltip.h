#pragma once
#include "engine/core/Component.h"

namespace game {

/// Reminds the player that the game runs at the speed of pro mode.
class ProModeTooltip : public Component {
public:
    Ref<SceneObject> theTooltip;

    void panelWillMoveIn();
};

}  // namespace game
