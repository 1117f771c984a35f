#pragma once
#include "engine/core/Component.h"

namespace game {

/// Glides after something; a smaller `followSpeed` follows faster.
class TransformFollower : public Component {
public:
    Ref<SceneObject> followTransform;
    Vector3 followOffset;
    float followSpeed = 1;

    void update() override;
};

/// Stays on the ship, whatever moves it.
class TransformFollowPlayer : public Component {
public:
    void lateUpdate() override;

private:
    Ref<SceneObject> player;
};

}  // namespace game
