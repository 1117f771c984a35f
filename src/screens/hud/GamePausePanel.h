#pragma once
#include "engine/core/Component.h"

namespace game {

/// Offers the way back to the hangar once there are pilots to change to.
class GamePausePanel : public Component {
public:
    Ref<SceneObject> backButton;

    void enabled() override;
};

}  // namespace game
