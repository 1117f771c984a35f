#pragma once
#include "foundation/pools/ActorThatPools.h"

namespace game {

/// A marker that pops up on an enemy.
class TargetRetical : public ActorThatPools {
public:
    Ref<SceneObject> scaleTransform;
    Curve scaleCurve = Curve::constant(1);
    float scaleTime = 1;  // seconds

    void OnExitPool(ActorObjectPool& pool) override;
    void Scale(float seconds);
};

}  // namespace game
