/*
 * Keeps the list of a flock's agents and works out what they share. Each frame, before the agents
 * move, the active ones' positions and velocities go into a neighbour lookup. Pairwise distances
 * wait behind a dirty flag until asked for. Target positions are copied at the start and again on
 * a notification, and the nearest-target search reads only those copies. Changes of size run as
 * routines, and a new count stops those under way.
 */
#include "toolkit/geometry/motion/FlockingGroup.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "foundation/NotificationServer.h"
#include "toolkit/geometry/motion/FlockingAgent.h"
#include "toolkit/geometry/shapes/QZBounds.h"

namespace Tessera {

COMPONENT(FlockingGroup) {
    FIELD(flockSettings);
    FIELD(flockingTargets);
    FIELD(fleeTargets);
    FIELD(flockColliders);
    FIELD(flockBounds);
    FIELD(lockX);
    FIELD(lockY);
    FIELD(lockZ);
    FIELD(flockBlueprints);
    MESSAGE(SetFlockCount);
    FRAME_ORDER(-1);  // before any agent has moved
}

void FlockingGroup::start() {
    game::NotificationServer::instance().addObserver(*this, "RecachFlockTargetNotification",
                                                     &FlockingGroup::CacheFlockTargets);
    CacheFlockTargets();
}

void FlockingGroup::update() {
    neighbours_.clear();
    // Null and inactive agents are skipped, so a place in `neighbours_` need not match an index in
    // `agents`.
    for (const FlockingAgent* agent : agents)
        if (agent && agent->object().isActive()) neighbours_.add(agent->Location(), agent->velocity);
    neighbours_.sort(std::max(flockSettings.nearbyDistance, flockSettings.desiredSeparation));
}

void FlockingGroup::refreshDistances() {
    // Reading the flag clears it, so later calls return at once until `lateUpdate` or a change of
    // members sets it again.
    if (!std::exchange(distancesAreDirty, false)) return;
    // With `j` starting at `i`, each pair is measured once and stored both ways; an agent's
    // distance to itself comes out as 0.
    for (size_t i = 0; i < agents.size(); ++i)
        for (size_t j = i; j < agents.size(); ++j) {
            const float squared = (agents[i]->Location() - agents[j]->Location()).squaredLength();
            agents[i]->SetSqDistance(int(j), squared);
            agents[j]->SetSqDistance(int(i), squared);
        }
}

void FlockingGroup::AddAgent(FlockingAgent& agent) {
    agents.push_back(agent);
    distancesAreDirty = true;
}

void FlockingGroup::RemoveAgent(FlockingAgent& agent) {
    // Refs that have gone null are swept out along with `agent`.
    std::erase_if(agents, [&](const FlockingAgent* each) { return !each || each == &agent; });
    distancesAreDirty = true;
}

void FlockingGroup::SetFlockCount(int count) {
    stopAll();
    // From 10 agents, a count of 12 gives 2 and grows; 7 gives -3, negated to remove 3.
    const int more = count - CachedCount();
    run(more > 0 ? AddToFlock(more) : RemoveFromFlock(-more));
}

Routine FlockingGroup::AddToFlock(int amount) {
    log::info("Adding to flock");
    if (flockBlueprints.empty()) {
        log::error("the flock has no flockBlueprints to grow from", &object());
        co_return;
    }
    for (int i = 0; i < amount; ++i) {
        instantiate(*flockBlueprints[size_t(i) % flockBlueprints.size()], &object())
            .setLocalPosition(flockBounds->GetRandomPoint());
        co_await nextFrame();
    }
}

Routine FlockingGroup::RemoveFromFlock(int amount) {
    log::info("Removing from flock " + std::to_string(amount) + " There are " + std::to_string(agents.size()));
    for (int i = 0; i < amount && !agents.empty(); ++i) {
        agents.back()->LeaveFlock();
        RemoveAgent(*agents.back());
        co_await nextFrame();
    }
}

FlockSettings FlockingGroup::CreateFlockSettings(bool bake) {
    FlockSettings settings;
    if (bake) settings.bake();
    return settings;
}

void FlockingGroup::CopyFlockSettings(FlockSettings& destination, bool bake) const {
    destination = flockSettings;
    if (bake) destination.bake();
}

void FlockingGroup::SetFlockSettings(const FlockSettings& settings) {
    flockSettings = settings;
    for (const Ref<FlockingAgent>& agent : agents) agent->UpdateSettings();
}

void FlockingGroup::CacheFlockTargets() {
    flockingTargetsVectors.clear();
    for (const SceneObject* target : flockingTargets)
        if (target) flockingTargetsVectors.push_back(target->position());
}

Vector3 FlockingGroup::GetNearestFlockingTarget(const Vector3& location, const Vector3& direction) const {
    Vector3 nearest;
    float least = std::numeric_limits<float>::infinity();
    for (const Vector3& target : flockingTargetsVectors) {
        const Vector3 way = target - location;
        // A target at right angles still counts. Looking along z from the origin, (0, 0, -1) is
        // behind and drops out, and (3, 0, 0) at 9 beats (0, 0, 5) at 25.
        if (dot(direction, way) >= 0 && way.squaredLength() < least) least = way.squaredLength(), nearest = target;
    }
    return nearest + Random::insideUnitSphere() * 2;
}

}  // namespace Tessera
