/*
 * Each update replaces the velocity of every particle with the field's direction at its place;
 * nothing of the old one remains, so a zero direction halts it.
 */
#include "toolkit/geometry/fields/ParticleSystemFieldFollow.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "toolkit/geometry/fields/VectorField.h"

namespace Tessera {

COMPONENT(ParticleSystemFieldFollow) {
    FIELD(field);
    FIELD(pSystem);
}

void ParticleSystemFieldFollow::update() {
    const VectorField& currents = *field;
    for (Particle& particle : pSystem->particles()) particle.velocity = currents.GetDirection(particle.position);
}

}  // namespace Tessera
