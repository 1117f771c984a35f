/*
 * Plays the sound event named in eventType when its control is submitted.
 */
#include "screens/SoundOnClick.h"

#include "world/SoundController.h"

namespace game {

COMPONENT(SoundOnClick) { FIELD(eventType); }

void SoundOnClick::submitted() { SoundController::playSoundEvent(eventType); }

}  // namespace game
