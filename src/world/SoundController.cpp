/*
 * Answers a sound event with an empty reference and starts no sound.
 */
#include "world/SoundController.h"

#include "world/AudioSourceController.h"

namespace game {

COMPONENT(SoundController) {}

Ref<AudioSourceController> SoundController::playSoundEvent(SoundEventType) { return {}; }

}  // namespace game
