#pragma once
#include "engine/core/Component.h"

namespace game {

/// Nods after the player without turning to the side.
class CameraRoll : public Component {
public:
    Ref<SceneObject> playerTarget;
    float resetSpeed = 1;

    void start() override;
    void lateUpdate() override;
};

}  // namespace game
