#include "player/NearMissTrigger.h"

#include "screens/hud/Cockpit.h"
#include "screens/hud/CockpitReactionPortrait.h"

namespace game {

COMPONENT(NearMissTrigger) {}

void NearMissTrigger::contactBegan(Collider&) {
    if (!*Cockpit::visible) return;
    lastEnterTime = float(Time::now);
    if (const Ref<CockpitReactionPortrait> portrait = CockpitReactionPortrait::instance()) portrait->HostileApproach();
}

}  // namespace game
