#include "world/flipbooks/MultiModelSwapParticles.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(MultiModelSwapParticles) {
    FIELD(fitOutParticle);
    FIELD(carouselOutParticle);
    MESSAGE(modelSwapBlocksDidChange);
}

void MultiModelSwapParticles::modelSwapBlocksDidChange() {
    if (transformEffect) transformEffect->stop();
    transformEffect = object().componentAbove<PlayerController>() ? fitOutParticle : carouselOutParticle;
    transformEffect->play();
}

}  // namespace game
