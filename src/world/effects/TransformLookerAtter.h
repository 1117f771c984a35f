#pragma once
#include "engine/core/Component.h"

namespace game {

/// Always faces something.
class TransformLookerAtter : public Component {
public:
    Ref<SceneObject> transformToLookAt;
    bool lookAway = false;
    bool lookAtUpperScreenCenter = false;  // without a target: where the ship's guns aim

    void update() override;
};

}  // namespace game
