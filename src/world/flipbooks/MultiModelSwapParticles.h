#pragma once
#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Particles each time a flip-book goes on to its next block. They differ between the ship and the carousel of pilots.
class MultiModelSwapParticles : public Component {
public:
    Ref<ParticleSystem> fitOutParticle, carouselOutParticle;

    void modelSwapBlocksDidChange();
    // These two hold until the next block, which chooses by where it is.
    void setFitoutParticles();
    void setCarouselParticles();

private:
    void figureOutWhereIAm();

    Ref<ParticleSystem> transformEffect;  // that played last
};

}  // namespace game
