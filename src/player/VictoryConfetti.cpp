/*
 * Plays the particle system on its own object when the celebrate message arrives, if there is one.
 */
#include "player/VictoryConfetti.h"

#include "engine/draw/effects/ParticleSystem.h"

namespace game {

COMPONENT(VictoryConfetti) { MESSAGE(celebrate); }

void VictoryConfetti::celebrate() {
    if (const Ref<ParticleSystem> confetti = object().component<ParticleSystem>()) confetti->play();
}

}  // namespace game
