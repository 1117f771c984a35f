#include "engine/sound/AudioListener.h"

namespace engine {

COMPONENT(AudioListener) {}

}  // namespace engine
