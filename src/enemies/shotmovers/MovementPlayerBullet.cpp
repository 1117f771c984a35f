/*
 * Moves shots in two ways: one goes straight by plain frame time, the other bends by a curve and
 * an axis drawn at each restart, and is culled when its time is over.
 */
#include "enemies/shotmovers/MovementPlayerBullet.h"

#include "engine/core/Random.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(MovementPlayerBullet) { BASE(Movement); }
COMPONENT(MovementPlayerBulletCurve) {
    BASE(Movement);
    FIELD(angleOverTime);
    FIELD(axis);
    FIELD(timeToLive);
}

void MovementPlayerBullet::updateWhileAlive() {
    position += direction * (speed * Time::delta);
    object().setPosition(position);
}

void MovementPlayerBulletCurve::restart() {
    Movement::restart();
    ZDebug::Log("RESTART rotation: 0");
    lerpValue = 0;
    // Without curves this index is not used, as the update checks for that first.
    angleOverTimeToUse = Random::range(0, int(angleOverTime.size()));
    axisToUse = axis.empty() ? Vector3::up : axis[std::size_t(Random::range(0, int(axis.size())))];
    currentTimeToLive = timeToLive;
}

void MovementPlayerBulletCurve::updateWhileAlive() {
    if (!angleOverTime.empty()) {
        const float degrees = way(angleOverTime[std::size_t(angleOverTimeToUse)](lerpValue));
        // Multiplied on the right, so the axis is that of the shot and turns along with it.
        object().setLocalRotation(object().localRotation() * Quaternion::aroundAxis(degrees, axisToUse));
    }
    flyForward(way(speed));
    lerpValue += Time::delta;
    currentTimeToLive -= Time::delta;
    if (currentTimeToLive <= 0) cull();
}

}  // namespace game
