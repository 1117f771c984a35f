#include "engine/sound/AudioListener.h"

namespace engine {

COMPONENT(AudioListener) {}

void AudioListener::disabled() {
    if (*there_ == this) *there_ = nullptr;
}

}  // namespace engine
