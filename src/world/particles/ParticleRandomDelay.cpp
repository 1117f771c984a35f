/*
 * Runs an endless loop of pause and play, started and ended by messages.
 */
#include "world/particles/ParticleRandomDelay.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "engine/draw/effects/ParticleSystem.h"

namespace game {

COMPONENT(ParticleRandomDelay) {
    FIELD(maxTimeBetweenEmit);
    FIELD(minTimeBetweenEmit);
    FIELD(particleToPlay);
    ANSWER(actitvateSecondaryTerrainFeatures, self.begin());
    ANSWER(enemyDidReset, self.begin());
    ANSWER(deactitvateSecondaryTerrainFeatures, self.stopAll());
}

void ParticleRandomDelay::begin() {
    // Ends a loop that is still running, so that a second message does not make two.
    stopAll();
    if (!particleToPlay) particleToPlay = object().component<ParticleSystem>();
    if (particleToPlay) run(emit());
}

// The pause comes first. With 1 and 2 seconds, a random value of 0.25 gives 1.25.
Routine ParticleRandomDelay::emit() {
    for (;;) {
        // Also a pause of nothing lasts a frame.
        co_await seconds(std::max(lerp(minTimeBetweenEmit, maxTimeBetweenEmit, Random::value()), 0.0f));
        if (particleToPlay) particleToPlay->play();
    }
}

}  // namespace game
