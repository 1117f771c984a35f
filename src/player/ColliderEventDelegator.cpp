/*
 * Forwards the contacts of its object to thePlayer, which must be set before the first contact
 * arrives.
 */
#include "player/ColliderEventDelegator.h"

#include "player/PlayerController.h"

namespace game {

COMPONENT(ColliderEventDelegator) { FIELD(thePlayer); }

void ColliderEventDelegator::contactBegan(Collider& other) { thePlayer->contactBegan(other); }
void ColliderEventDelegator::contactEnded(Collider& other) { thePlayer->contactEnded(other); }

}  // namespace game
