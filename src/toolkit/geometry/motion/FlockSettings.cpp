/*
 * Names the settings for content and gives a copy of them its random strays. The strays are added
 * to the values themselves, so settings that are baked twice stray twice; bake a fresh copy.
 */
#include "toolkit/geometry/motion/FlockSettings.h"

#include "engine/core/Component.h"
#include "toolkit/geometry/numbers/QZRandom.h"

namespace Tessera {

RECORD(FlockSettings) {
    FIELD(maxForce);
    FIELD(maxForceRange);
    FIELD(maxSpeed);
    FIELD(maxSpeedRandomRange);
    FIELD(minSpeed);
    FIELD(stayWithinBoundsWeight);
    FIELD(nearbyDistance);
    FIELD(alignmentWeight);
    FIELD(cohesionWeight);
    FIELD(separationWeight);
    FIELD(desiredSeparation);
    FIELD(desiredSeparationRange);
    FIELD(seekTargetWeight);
    FIELD(fleeMaxSpeed);
    FIELD(fleeTargetWeight);
    FIELD(fleeDistance);
    FIELD(maxFleeTime);
    FIELD(fleeExhaustionTime);
}

void FlockSettings::bake() {
    // With the defaults, a draw of 1 makes 0.25 of the 0.2, and a draw of -1 makes 0.15.
    maxForce += QZRandom::RangeClampedMinusOneToOne() * maxForceRange;
    desiredSeparation += QZRandom::RangeClampedMinusOneToOne() * desiredSeparationRange;
    maxSpeed += QZRandom::RangeClampedMinusOneToOne() * maxSpeedRandomRange;
}

}  // namespace Tessera
