#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "toolkit/geometry/motion/FlockNeighbours.h"
#include "toolkit/geometry/motion/FlockSettings.h"

namespace Tessera {

class FlockingAgent;
class QZBounds;

/// A flock: the `FlockingAgent`s below it, and what they seek, avoid and flee from.
class FlockingGroup : public Component {
public:
    FlockSettings flockSettings;
    std::vector<Ref<SceneObject>> flockingTargets;  // looked at again after "RecachFlockTargetNotification"
    std::vector<Ref<SceneObject>> fleeTargets;
    std::vector<Ref<QZBounds>> flockColliders;  // those with a `radius` above 0.5 push them out
    Ref<QZBounds> flockBounds;
    bool lockX = false, lockY = true, lockZ = false;
    std::vector<Ref<SceneObject>> flockBlueprints;  // taken in turn; each has its agent one level down

    void start() override;
    void update() override;
    void lateUpdate() override { distancesAreDirty = true; }

    const std::vector<Ref<FlockingAgent>>& Agents() const { return agents; }
    int CachedCount() const { return int(agents.size()); }
    void AddAgent(FlockingAgent& agent);
    void RemoveAgent(FlockingAgent& agent);
    /// Grows or shrinks by one a frame.
    void SetFlockCount(int count);

    static FlockSettings CreateFlockSettings(bool bake);
    void CopyFlockSettings(FlockSettings& destination, bool bake) const;
    void SetFlockSettings(const FlockSettings& settings);

    void CacheFlockTargets();
    /// Somewhere near the nearest one that is not behind, or else near the origin.
    Vector3 GetNearestFlockingTarget(const Vector3& location, const Vector3& direction) const;
    const FlockNeighbours& neighbours() const { return neighbours_; }
    /// Fills the agents' tables of distances, once a frame. Steering does without them, so it waits until it is asked.
    void refreshDistances();

private:
    Routine AddToFlock(int amount);
    Routine RemoveFromFlock(int amount);

    std::vector<Ref<FlockingAgent>> agents;
    std::vector<Vector3> flockingTargetsVectors;
    FlockNeighbours neighbours_;
    bool distancesAreDirty = true;
};

}  // namespace Tessera
