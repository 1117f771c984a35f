/*
 * Turns the object a little towards the offset target in each frame, then moves it along its new
 * forward direction.
 */
#include "world/particles/ParticleOrbit.h"

namespace game {

COMPONENT(ParticleOrbit) {
    FIELD(orbitTarget);
    FIELD(orbitXoffSet);
    FIELD(orbitYoffSet);
    FIELD(orbitZoffSet);
    FIELD(orbitSize);
    FIELD(orbitSpeed);
}

void ParticleOrbit::update() {
    if (!orbitTarget) return;
    SceneObject& self = object();
    const Vector3 aim = orbitTarget->position() + Vector3{orbitXoffSet, orbitYoffSet, orbitZoffSet};
    const Quaternion towards = Quaternion::look(aim - self.position());
    // Covers a share of the remaining turn: 2 % at speed 1 and a 0.02 second frame.
    self.setLocalRotation(slerp(self.localRotation(), towards, orbitSpeed * Time::delta));
    self.setPosition(self.position() + self.forward() * (orbitSize * Time::delta));
}

}  // namespace game
