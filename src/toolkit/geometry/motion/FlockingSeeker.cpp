/*
 * Moves its object onto the agent's smoothed position each frame, turning it along the way there.
 */
#include "toolkit/geometry/motion/FlockingSeeker.h"

#include "toolkit/geometry/motion/FlockingAgent.h"

namespace Tessera {

COMPONENT(FlockingSeeker) {
    FIELD(seekTarget);
    FIELD(agent);
}

void FlockingSeeker::start() {
    if (!agent) agent = seekTarget->component<FlockingAgent>();
}

void FlockingSeeker::update() {
    if (!agent) return;
    const Vector3 goal = agent->SmoothedPosition(), way = goal - object().position();
    // Measured before the move; a step of 0.01 or less keeps the old rotation.
    if (way.length() > 0.01f) object().setRotation(Quaternion::look(way, Vector3::forward));
    object().setPosition(goal);
}

}  // namespace Tessera
