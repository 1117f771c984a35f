#pragma once
#include "engine/core/Component.h"

namespace Tessera {

/// Keeps its object turned to another one, without delay.
class QZLookAtTarget : public Component {
public:
    Ref<SceneObject> target;
    Vector3 rotationOffset;    // degrees, about its own axes
    bool forceUpdate = false;  // where the game is being made, it turns in the middle of the frame only with this

    void update() override;
    void lateUpdate() override { snap(); }

    Ref<SceneObject> Target() const { return target; }
    void setTarget(SceneObject* newTarget) { target = newTarget, snap(); }
    /// With the offset about the world's axes.
    void ForceLookAt();
    void drawGizmos();

private:
    Quaternion towardsTarget() const { return Quaternion::look(target->position() - object().position()); }
    void snap();
};

}  // namespace Tessera
