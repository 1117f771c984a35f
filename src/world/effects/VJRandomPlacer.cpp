/*
 * Puts a new parent between its object and the old one, then gives that parent a random local
 * place and angle on each message. What moves the object locally works below it and is not
 * overwritten.
 */
#include "world/effects/VJRandomPlacer.h"

#include "engine/core/Random.h"
#include "engine/core/World.h"

namespace game {

COMPONENT(VJRandomPlacer) {
    FIELD(placementMagnitude);
    FIELD(rotationMagnitude);
    MESSAGE(actitvateSecondaryTerrainFeatures);
}

namespace {
Vector3 eitherWay(const Vector3& most) {
    return {Random::range(-most.x, most.x), Random::range(-most.y, most.y), Random::range(-most.z, most.z)};
}
}  // namespace

void VJRandomPlacer::created() {
    secondaryTarget = World::current().add(object().name + " place", object().parent());
    secondaryTarget->setPosition(object().position());
    object().setParent(secondaryTarget);
}

// Each call replaces the last place instead of adding to it, so repeated layouts do not drift:
// magnitude 1 keeps each coordinate between -1 and 1.
void VJRandomPlacer::actitvateSecondaryTerrainFeatures() {
    secondaryTarget->setLocalPosition(eitherWay(placementMagnitude));
    secondaryTarget->setLocalEulerAngles(eitherWay(rotationMagnitude));
}

}  // namespace game
