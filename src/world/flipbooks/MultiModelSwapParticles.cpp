/*
 * Answers the message of a block change by stopping the last effect, choosing one by whether a
 * PlayerController stands above, and playing it.
 */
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
    // The stop must come before the choice, which overwrites transformEffect; otherwise the old
    // effect would play on.
    if (transformEffect) transformEffect->stop();
    figureOutWhereIAm();
    if (transformEffect) transformEffect->play();
}

void MultiModelSwapParticles::setFitoutParticles() { transformEffect = fitOutParticle; }
void MultiModelSwapParticles::setCarouselParticles() { transformEffect = carouselOutParticle; }

void MultiModelSwapParticles::figureOutWhereIAm() {
    object().componentAbove<PlayerController>() ? setFitoutParticles() : setCarouselParticles();
}

}  // namespace game
