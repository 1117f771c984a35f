#pragma once
#include <optional>
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

class QZBounds;

/// Wanders about in a volume and steers clear of what it sees ahead. It begins by flying in circles.
class CollisionAvoider : public Component {
public:
    Ref<QZBounds> bounds;
    float movementSpeed = 1;
    LayerMask avoidLayer;
    float visionDistance = 1;
    int visionGranularity = 36;          // how many ways round an obstacle it tries
    float maxRot = 3.1415927f;           // radians a second
    float rotAcceleration = 18.849556f;  // of that, a second
    float maxAcceleration = 2;
    float timeToUnwind = 2;  // seconds of circling
    bool drawGizmos = true;
    bool lockX = false, lockY = false, lockZ = false;
    bool avoidColliders = true;
    Vector3 lockPosition;  // where the locked axes are held
    bool isUnwinding = true;
    float wiggleSpeed = 1;
    Vector3 wiggleAxis{0, 1, 1};
    float wiggleAmount = 15;  // degrees
    Vector3 headingDrift{0.1f, 0, 0.1f};
    float avoidDistance = 2;                // around `avoidTransforms`
    float maxAvoidRadiusTurn = 12.566371f;  // radians a second
    std::vector<Ref<SceneObject>> avoidTransforms;

    void created() override;
    void update() override;

    const Vector3& Heading() const { return heading; }
    void setHeading(const Vector3& way) { heading = way.normalized(); }
    const Vector3& TargetHeading() const { return isUnwinding ? targetHeadingUnwinding : targetHeading; }
    void setTargetHeading(const Vector3& way) { targetHeading = way.normalized(); }
    Vector3 Position() const { return object().position(); }

    void AddAvoidTransform(SceneObject& t) { avoidTransforms.push_back(t); }
    void RemoveAvoidTransform(SceneObject& t) { std::erase(avoidTransforms, &t); }
    Vector3 GetRandomTarget() const;
    Vector3 GetRandomHeading() const { return LockVectorAxes(GetRandomTarget() - Position(), lockPosition); }
    /// With the locked axes taken from `lockVector`.
    Vector3 LockVectorAxes(const Vector3& v, const Vector3& lockVector = {}) const {
        return {lockX ? lockVector.x : v.x, lockY ? lockVector.y : v.y, lockZ ? lockVector.z : v.z};
    }
    /// Where it wants to go if that is free, else the free way that takes the least turn.
    Vector3 FindNonDangerousHeading() const;
    bool IsDirectionDangerous(const Vector3& direction) const;
    void drawGizmosSelected();

private:
    void unwind();
    void wander(bool inBounds);
    void turnFromAvoided();
    void moveAlong(const Vector3& way);

    Vector3 heading{0, 0, 1}, targetHeading{0, 0, 1}, targetHeadingUnwinding{0, 0, 1}, wiggleHeading;
    float unwindTimer = 0;
    float speed = 1, targetSpeed = 1, rotSpeed = 0, targetRotSpeed = 0;
    bool wasInBounds = false;
    std::optional<Vector3> cachedRandomTargetposition;  // where it flies to while it is outside
};

}  // namespace Tessera
