/*
 * Steers an object by turning its heading a limited step per frame towards a wanted one, then
 * moving along it. For the first seconds it only circles; after that it looks for a free way, or
 * heads for a point inside the bounds when it has left them. The target heading is read early in a
 * frame and overwritten at its end, so whoever wants to steer must set it before this update.
 */
#include "toolkit/geometry/motion/CollisionAvoider.h"

#include <cmath>

#include "engine/core/Log.h"
#include "engine/draw/effects/DebugLines.h"
#include "engine/physics/Physics.h"
#include "foundation/debug/Gizmos.h"
#include "toolkit/geometry/numbers/QZRandom.h"
#include "toolkit/geometry/shapes/QZBounds.h"

namespace Tessera {

COMPONENT(CollisionAvoider) {
    FIELD(bounds);
    FIELD(movementSpeed);
    FIELD(avoidLayer);
    FIELD(visionDistance);
    FIELD(visionGranularity);
    FIELD(maxRot);
    FIELD(rotAcceleration);
    FIELD(maxAcceleration);
    FIELD(timeToUnwind);
    FIELD(drawGizmos);
    FIELD(lockX);
    FIELD(lockY);
    FIELD(lockZ);
    FIELD(avoidColliders);
    FIELD(lockPosition);
    FIELD(isUnwinding);
    FIELD(wiggleSpeed);
    FIELD(wiggleAxis);
    FIELD(wiggleAmount);
    FIELD(headingDrift);
    FIELD(avoidDistance);
    FIELD(maxAvoidRadiusTurn);
    FIELD(avoidTransforms);
    MESSAGE(drawGizmosSelected);
}

namespace {

/// Of length 1. Without a way to turn to, it stays.
Vector3 turnedTowards(const Vector3& from, const Vector3& to, float radians) {
    const Vector3 goal = to.normalized();
    if (goal == Vector3::zero) return from;
    // `angleBetween` gives degrees, the step is in radians. With 1 radian to go and a step of
    // 0.25, a quarter of the way is turned. An angle of 0 returns the goal and so never reaches
    // the division.
    const float angle = angleBetween(from, goal) * kRadians;
    return angle <= radians ? goal : slerp(from, goal, radians / angle).normalized();
}

}  // namespace

void CollisionAvoider::created() {
    if (!bounds || bounds->Extents().length() == 0)
        log::error("The world is too small! Set the world bounds on the collision avoider", &object());
    // The random heading below needs the bounds, so without them it stops here.
    if (!bounds) return setEnabled(false);
    setTargetHeading(GetRandomHeading());
    rotSpeed = targetRotSpeed = maxRot;
}

void CollisionAvoider::update() {
    const bool inBounds = bounds->Contains(Position());
    // Speeds change gradually: with an acceleration of 2 and a frame of 0.02 seconds, by 0.04 at
    // most. The targets are renewed only afterwards, so a new `movementSpeed` counts from the next
    // frame.
    speed = moveTowards(speed, targetSpeed, maxAcceleration * Time::delta);
    rotSpeed = moveTowards(rotSpeed, targetRotSpeed, rotAcceleration * Time::delta);
    targetSpeed = movementSpeed;
    targetRotSpeed = maxRot;
    if (isUnwinding)
        unwind();
    else
        wander(inBounds);
    wasInBounds = inBounds;
}

void CollisionAvoider::unwind() {
    // Turns by one radian a second, so the circle's radius equals the speed.
    heading = targetHeadingUnwinding = {float(std::sin(Time::now)), 0, float(std::cos(Time::now))};
    moveAlong(heading);
    unwindTimer += Time::delta;
    isUnwinding = unwindTimer < timeToUnwind;
}

void CollisionAvoider::wander(bool inBounds) {
    Vector3 wanted = FindNonDangerousHeading();
    if (!inBounds) {
        // The point is drawn once on leaving, or at the first need if it began outside, and kept
        // until it is back; a new one each frame would make it jitter.
        if (wasInBounds || !cachedRandomTargetposition)
            cachedRandomTargetposition = scaled(QZRandom::InUnitCube(), bounds->Extents()) + bounds->Center();
        // Outside, the way home replaces the free way found above.
        wanted = *cachedRandomTargetposition - Position();
    }
    heading = turnedTowards(heading, wanted, rotSpeed * Time::delta);
    turnFromAvoided();

    DebugLines::current().add(Position(), Position() + object().rotation() * wiggleHeading * 3, Color::red);
    // The swing goes into a vector of its own, so that it does not pile up in `heading`.
    wiggleHeading =
        Quaternion::aroundAxis(wiggleAmount * float(std::sin(Time::real * wiggleSpeed)), wiggleAxis) * heading;
    moveAlong(wiggleHeading.normalized());

    const Vector3 chance{Random::value(), Random::value(), Random::value()};
    setTargetHeading(wanted + scaled(headingDrift, chance) * Time::delta);
}

void CollisionAvoider::turnFromAvoided() {
    // Objects in reach turn the heading one after another, so the last in the list has the most
    // say.
    for (const SceneObject* avoided : avoidTransforms)
        if (avoided && distance(Position(), avoided->position()) < avoidDistance)
            heading = turnedTowards(heading, LockVectorAxes(Position() - avoided->position()),
                                    maxAvoidRadiusTurn * Time::delta);
}

void CollisionAvoider::moveAlong(const Vector3& way) {
    object().setPosition(LockVectorAxes(Position() + way * speed * Time::delta, lockPosition));
}

Vector3 CollisionAvoider::GetRandomTarget() const { return bounds->GetRandomPoint(); }

Vector3 CollisionAvoider::FindNonDangerousHeading() const {
    Vector3 best = TargetHeading();
    if (!IsDirectionDangerous(best)) return best;
    // More than any angle can be, so the first free candidate is accepted. If none is free, the
    // target heading is returned although it is blocked.
    float leastTurn = 360;
    for (int i = 0; i < visionGranularity; ++i) {
        // With 36 tries the steps are about 9.7 degrees, and the last try is at about 340.
        const float angle = 350 / float(visionGranularity) * float(i);
        const Vector3 candidate = lockY ? Quaternion::aroundAxis(angle, Vector3::up) * Vector3::forward
                                        : Quaternion::aroundAxis(angle, Vector3::forward) * heading;
        const float turn = angleBetween(candidate, heading);
        // The turn is compared first, so a ray is cast only for candidates that would be better.
        if (turn < leastTurn && !IsDirectionDangerous(candidate)) leastTurn = turn, best = candidate;
    }
    return best;
}

bool CollisionAvoider::IsDirectionDangerous(const Vector3& direction) const {
    return avoidColliders && Physics::current().nearest({Position(), direction}, visionDistance, avoidLayer);
}

void CollisionAvoider::drawGizmosSelected() {
    if (!drawGizmos) return;
    game::Gizmos::current().color = {1, 0, 1, 1};
    game::Gizmos::DrawRay(Position(), heading * visionDistance);
    game::Gizmos::current().color = Color::green;
    game::Gizmos::DrawRay(Position(), TargetHeading() * visionDistance);
}

}  // namespace Tessera
