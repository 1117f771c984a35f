#include "toolkit/audio/GameMusic.h"

#include "engine/core/Random.h"
#include "engine/sound/AudioSource.h"

namespace Tessera {

COMPONENT(GameMusic) {}

void GameMusic::start() {
    for (AudioSource* source : object().componentsBelow<AudioSource>()) sources.push_back(source);
    enabled();
}

void GameMusic::enabled() {
    stopAll();
    if (!sources.empty()) run(keepPlaying());
}

Routine GameMusic::keepPlaying() {
    for (;;) {
        if (!picked || !picked->isPlaying()) {
            picked = sources[size_t(Random::range(0, int(sources.size())))];
            if (picked) picked->play();
        }
        co_await seconds(0.5);
    }
}

}  // namespace Tessera
