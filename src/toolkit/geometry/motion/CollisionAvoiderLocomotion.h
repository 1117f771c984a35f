#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class CollisionAvoider;

/// Gives a `CollisionAvoider` a place to go to.
class CollisionAvoiderLocomotion : public Component {
public:
    Ref<CollisionAvoider> avoider;  // none is the one beside it
    float targetTolerance = 1;
    Vector3 target;  // zero is none

    void created() override;
    void update() override;
    void SetTarget(const Vector3& t) { target = t; }
    bool IsAtTarget() const;
    void drawGizmosSelected();

private:
    bool hasTarget() const { return target.squaredLength() >= 1e-10f; }
};

}  // namespace Tessera
