#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "toolkit/geometry/motion/FlockSettings.h"

namespace Tessera {

class FlockingGroup;

/// One of a flock: it keeps its distance, flies with its neighbours, seeks targets and flees. Its group is above it.
class FlockingAgent : public Component {
public:
    float smoothDampTime = 0.5f;  // seconds by which the smoothed position lags

    Vector3 velocity;
    FlockSettings flockSettings;  // the group's, strayed anew in each frame
    bool shouldFlee = false;

    void start() override;
    void update() override;
    void lateUpdate() override { pos = object().position(); }
    void destroyed() override;

    const Vector3& Location() const { return pos; }
    void setLocation(const Vector3& location) { object().setPosition(location); }
    /// Without the jitter: the place for what is seen of it.
    Vector3 SmoothedPosition() const;

    void UpdateSettings();
    // --- By the other's number in the group.
    void SetSqDistance(int index, float value);
    float SqDistanceToAgent(int index);
    /// The force that turns it towards a place.
    Vector3 SeekTarget(const Vector3& position) const { return steer(position - pos, flockSettings.maxSpeed); }
    /// Destroys what was spawned for it: the object above.
    void LeaveFlock();

private:
    Vector3 UpdateFlocking();
    void ApplyMovement(const Vector3& acceleration);
    Vector3 steer(const Vector3& way, float speed) const;
    Vector3 followNeighbours() const;
    Vector3 stayInside() const;
    Vector3 avoidColliders() const;
    /// Sets `shouldFlee`.
    Vector3 flee();
    Vector3 withoutLockedAxes(const Vector3& v) const;
    void smoothPosition();

    Ref<FlockingGroup> flock;
    Vector3 pos, smoothedPosition, smoothedVelocity;
    Vector3 seenAt;  // by its neighbours in this frame; from anywhere else it would see itself among them
    float fleeTimer = 0, fleeExhaustionTimeRemaining = 0;
    std::vector<float> cachedFlockAgentDistances;
};

}  // namespace Tessera
