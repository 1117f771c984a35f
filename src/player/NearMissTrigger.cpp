/*
 * Stamps the game time of a contact and has the pilot's portrait react, both only while the
 * cockpit is visible.
 */
#include "player/NearMissTrigger.h"

#include "screens/cockpit/Cockpit.h"
#include "screens/cockpit/CockpitReactionPortrait.h"

namespace game {

COMPONENT(NearMissTrigger) {}

void NearMissTrigger::contactBegan(Collider&) {
    if (!*Cockpit::visible) return;
    lastEnterTime = float(Time::now);
    if (const Ref<CockpitReactionPortrait> portrait = CockpitReactionPortrait::instance()) portrait->HostileApproach();
}

}  // namespace game
