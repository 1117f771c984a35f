/*
 * Announces itself upwards when created, and is then switched by the activateSecondaryMovement
 * message.
 */
#include "player/SecondaryMovement.h"

namespace game {

COMPONENT(SecondaryMovement) { MESSAGE(activateSecondaryMovement); }

void SecondaryMovement::created() { object().sendUp("connectSecondaryMovement", this); }

}  // namespace game
