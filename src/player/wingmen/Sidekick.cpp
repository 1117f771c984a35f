/*
 * Clears the wingcatReference of the progression controller when a sidekick ends; the derived
 * sidekicks add no behaviour and take the message from their base.
 */
#include "player/wingmen/Sidekick.h"

#include "progression/pilots/VerticalProgressionController.h"

namespace game {

COMPONENT(Sidekick) { MESSAGE(endWingman); }
COMPONENT(AmplifierWingcat) { BASE(Sidekick); }
COMPONENT(GunnyRabbitJr) { BASE(Sidekick); }
COMPONENT(MissileEcho) { BASE(Sidekick); }
COMPONENT(RocketPuggleJr) { BASE(Sidekick); }

void Sidekick::endWingman() { VerticalProgressionController::instance()->wingcatReference = nullptr; }

}  // namespace game
