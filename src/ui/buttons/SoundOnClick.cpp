/*
 * Plays one sound event, for a pointer click and a submit alike.
 */
#include "ui/buttons/SoundOnClick.h"

#include "world/sound/SoundController.h"

namespace game {

COMPONENT(SoundOnClick) { FIELD(eventType); }

void SoundOnClick::submitted() { SoundController::playSoundEvent(eventType); }

}  // namespace game
