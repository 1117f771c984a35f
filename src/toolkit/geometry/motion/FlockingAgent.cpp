/*
 * Moves one member of a flock. Each update refreshes the settings, reads the position, adds up the
 * urges to a change of velocity, moves the object and lets a smoothed position trail behind.
 * Flight takes the place of all other urges, and `shouldFlee` carries that decision on to the
 * speed limit. Without a flock above it, the agent stays still.
 */
#include "toolkit/geometry/motion/FlockingAgent.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/World.h"
#include "toolkit/geometry/motion/FlockingGroup.h"
#include "toolkit/geometry/numbers/Vector3Extensions.h"
#include "toolkit/geometry/shapes/QZBounds.h"

namespace Tessera {

COMPONENT(FlockingAgent) { FIELD(smoothDampTime); }

void FlockingAgent::start() {
    pos = smoothedPosition = object().position();
    if (object().parent()) flock = object().parent()->componentAbove<FlockingGroup>();
    if (!flock) return log::error("a FlockingAgent needs a FlockingGroup above it", &object());
    flock->AddAgent(*this);
    flockSettings = FlockingGroup::CreateFlockSettings(true);
    // Needs `flock` for the locked axes, so it comes after the check.
    velocity = withoutLockedAxes(Random::onUnitSphere());
}

void FlockingAgent::destroyed() {
    if (flock) flock->RemoveAgent(*this);
}

void FlockingAgent::LeaveFlock() {
    const Ref<SceneObject> above = object().parent();
    // A parent that is not the group is taken to be a wrapper of this agent and goes with it; the
    // group itself must stay.
    destroy(above && !above->component<FlockingGroup>() ? above.get() : &object());
}

void FlockingAgent::update() {
    if (!flock) return;
    UpdateSettings();
    // `seenAt` gets the position read in the update before. The survey is made from there and
    // skips a member at exactly that place.
    seenAt = std::exchange(pos, object().position());
    ApplyMovement(UpdateFlocking());
    smoothPosition();
}

Vector3 FlockingAgent::SmoothedPosition() const { return flock ? smoothedPosition : object().position(); }

void FlockingAgent::UpdateSettings() { flock->CopyFlockSettings(flockSettings, true); }

void FlockingAgent::SetSqDistance(int index, float value) {
    // Gaps are filled with 10, the value that also stands for unknown agents: index 5 in an empty
    // list makes six entries. A negative index throws in `at`.
    if (index >= int(cachedFlockAgentDistances.size())) cachedFlockAgentDistances.resize(size_t(index) + 1, 10);
    cachedFlockAgentDistances.at(size_t(index)) = value;
}

float FlockingAgent::SqDistanceToAgent(int index) {
    if (flock) flock->refreshDistances();
    return size_t(index) < cachedFlockAgentDistances.size() ? cachedFlockAgentDistances[size_t(index)] : 10;
}

Vector3 FlockingAgent::UpdateFlocking() {
    const FlockSettings& settings = flockSettings;
    shouldFlee = false;
    // `flee` also sets `shouldFlee`. While exhausted it is not asked at all.
    const Vector3 flight = fleeExhaustionTimeRemaining <= 0 ? flee() : Vector3();
    if (shouldFlee) {
        fleeTimer += Time::delta;
        if (fleeTimer >= settings.maxFleeTime) fleeTimer = 0, fleeExhaustionTimeRemaining = settings.fleeExhaustionTime;
        return (flight * settings.fleeTargetWeight).normalized() * settings.maxForce;
    }
    // Calm winds the timer back as fast as flight winds it up: after 4 seconds of flight and 3 of
    // calm, 1 is left.
    fleeTimer = std::max(fleeTimer - Time::delta, 0.0f);
    fleeExhaustionTimeRemaining = std::max(fleeExhaustionTimeRemaining - Time::delta, 0.0f);
    return followNeighbours() + SeekTarget(flock->GetNearestFlockingTarget(pos, velocity)) * settings.seekTargetWeight +
           (stayInside() + avoidColliders()) * settings.stayWithinBoundsWeight;
}

void FlockingAgent::ApplyMovement(const Vector3& acceleration) {
    const float most = shouldFlee ? flockSettings.fleeMaxSpeed : flockSettings.maxSpeed;
    // The acceleration is a change per update, not per second. Locked axes are removed first, so
    // that the limits apply to the free ones.
    velocity = Vector3Extensions::Clamp(withoutLockedAxes(velocity + acceleration), flockSettings.minSpeed, most);
    object().setPosition(pos + velocity * Time::delta);
}

Vector3 FlockingAgent::steer(const Vector3& way, float speed) const {
    // The difference between wanted and present velocity, cut short: from 3 to 5 the same way is
    // 2, of which 0.2 remains by default.
    return Vector3Extensions::Limit(way.normalized() * speed - velocity, flockSettings.maxForce);
}

Vector3 FlockingAgent::followNeighbours() const {
    const FlockSettings& settings = flockSettings;
    // The sums are divided only where the count is above 0. Each urge is limited before it is
    // weighted, so separation can reach 1.5 * 0.2 = 0.3 by default.
    const FlockNeighbours::Survey others =
        flock->neighbours().survey(seenAt, settings.nearbyDistance, settings.desiredSeparation);
    Vector3 force;
    if (others.tooClose > 0)
        force += steer(others.away / others.tooClose, settings.maxSpeed) * settings.separationWeight;
    if (others.nearby > 0) {
        force += steer(others.velocities / others.nearby, settings.maxSpeed) * settings.alignmentWeight;
        force += steer(others.offsets / others.nearby, settings.maxSpeed) * settings.cohesionWeight;
    }
    return force;
}

Vector3 FlockingAgent::stayInside() const {
    const QZBounds* home = flock->flockBounds;
    // Not limited by `maxForce`: the unit vector times the default weight of 10 outweighs the
    // flock's urges.
    return !home || home->bounds.contains(pos) ? Vector3() : (home->bounds.center - pos).normalized();
}

Vector3 FlockingAgent::avoidColliders() const {
    // The first collider that contains the agent decides; those with a radius of 0.5 or less are
    // ignored.
    for (const QZBounds* collider : flock->flockColliders)
        if (collider && collider->radius > 0.5f && collider->Contains(pos))
            return (pos - collider->Center()).normalized();
    return {};
}

Vector3 FlockingAgent::flee() {
    Vector3 sum;
    float count = 0;
    for (const SceneObject* target : flock->fleeTargets) {
        if (!target) continue;
        const Vector3 away = pos - target->position();
        // Height does not count for the distance, so a target far overhead still frightens, but
        // the flight leads away from it in all three axes.
        if (Vector2{away.x, away.z}.length() < flockSettings.fleeDistance) sum += away, ++count;
    }
    shouldFlee = count > 0;
    return shouldFlee ? steer(sum / count, flockSettings.fleeMaxSpeed) : Vector3();
}

Vector3 FlockingAgent::withoutLockedAxes(const Vector3& v) const {
    return {flock->lockX ? 0 : v.x, flock->lockY ? 0 : v.y, flock->lockZ ? 0 : v.z};
}

/// As on a spring that is damped just enough not to swing.
void FlockingAgent::smoothPosition() {
    // Solves the spring exactly for the whole frame, so long frames do not make it overshoot. With
    // a smoothing time of 0.5 and a frame of 0.25 seconds, stiffness is 4 and decay about 0.37; a
    // lag of 1 at rest shrinks to about 0.74.
    const float stiffness = 2 / std::max(smoothDampTime, 0.0001f), decay = std::exp(-stiffness * Time::delta);
    const Vector3 lag = smoothedPosition - pos, drift = (smoothedVelocity + lag * stiffness) * Time::delta;
    smoothedVelocity = (smoothedVelocity - drift * stiffness) * decay;
    smoothedPosition = pos + (lag + drift) * decay;
}

}  // namespace Tessera
