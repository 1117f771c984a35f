#pragma once
#include "engine/core/Component.h"

namespace game {

/// Stays on the point at which the ship's guns aim, or on another one.
class TransformFollowBulletTarget : public Component {
public:
    Ref<SceneObject> followTransform;
    Vector3 followOffset;

    void update() override;
};

}  // namespace game
