/*
 * Waits until someone plays the effect, lets it run for rewindTime, then simulates it at ever
 * earlier times down to 0 and stops it.
 */
#include "world/particles/ParticleRewind.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(ParticleRewind) {
    FIELD(rewindTime);
    FIELD(myParticleSystem);
}

void ParticleRewind::start() {
    if (!myParticleSystem) return;
    myParticleSystem->stop();
    myParticleSystem->seed = 1;  // the way back must show the particles of the way there
}

void ParticleRewind::update() {
    if (!isUnderWay_ && myParticleSystem && myParticleSystem->isPlaying()) run(thereAndBack());
}

void ParticleRewind::disabled() {
    // The routine ends here before it can clear the flag itself; left set, the flag would block
    // later runs.
    stopAll();
    isUnderWay_ = false;
}

Routine ParticleRewind::thereAndBack() {
    isUnderWay_ = true;
    co_await seconds(std::max(rewindTime, 0.0f));
    for (playbackTime = rewindTime; myParticleSystem; co_await nextFrame()) {
        playbackTime -= Time::delta;
        ZDebug::LogPink("playbackTime: ", playbackTime - Time::delta);
        // From 1 second, frames of 0.25 show 0.75, 0.5, 0.25 and 0; the lower bound keeps a long
        // last frame from going below 0.
        myParticleSystem->simulate(std::max(playbackTime, 0.0f));
        if (playbackTime <= 0) break;
    }
    if (myParticleSystem) myParticleSystem->stop();
    isUnderWay_ = false;
}

}  // namespace game
