#pragma once
#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Plays an effect on a tile or an enemy again and again, after pauses of chance.
class ParticleRandomDelay : public Component {
public:
    float maxTimeBetweenEmit = 2, minTimeBetweenEmit = 1;  // seconds
    Ref<ParticleSystem> particleToPlay;                    // none is that of its object

    void begin();

private:
    Routine emit();
};

}  // namespace game
