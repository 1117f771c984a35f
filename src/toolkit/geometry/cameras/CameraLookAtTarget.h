#pragma once
#include "engine/core/Component.h"

namespace Tessera {

/// Turns its object gently towards another one.
class CameraLookAtTarget : public Component {
public:
    Ref<SceneObject> target;
    float speed = 8;  // times the rest of the turn, a second

    void lateUpdate() override { UpdateLookAt(Time::delta * speed); }

    Ref<SceneObject> Target() const { return target; }
    /// And turns to it at once.
    void setTarget(SceneObject* newTarget) { target = newTarget, ForceLookAt(); }
    /// Turns by the fraction `dt` of the way.
    void HardSnap(const SceneObject& towards, float dt);
    void UpdateLookAt(float dt) {
        if (target) HardSnap(*target, dt);
    }
    void ForceLookAt() { UpdateLookAt(1); }
    void drawGizmos();
};

}  // namespace Tessera
