/*
 * Lights the lamps of the guns in the ship's firing sequence. `created` indexes the lamps by the
 * names of the children, and `SetFiringSequence` puts them all out before it lights those it
 * finds, so they show the latest sequence alone. The player's death puts them out too.
 */
#include "screens/cockpit/CockpitSpecialWeapons.h"

#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "player/battery/FiringSequenceItem.h"
#include "player/guns/PlayerGun.h"

namespace game {

COMPONENT(CockpitSpecialWeapons) { FIELD(itemsParent); }

void CockpitSpecialWeapons::created() {
    for (SceneObject* item : itemsParent->children()) {
        if (const Ref<SceneObject> indicator = item->find("indicator"))
            indicatorsByName[item->name] = indicator;
        else
            ZDebug::LogError(item->path(), " needs a child \"indicator\".");
    }
}

void CockpitSpecialWeapons::bootstrap() {
    NotificationServer::instance().addObserver(*this, "PlayerDidDieNotification", &CockpitSpecialWeapons::Reset);
}

void CockpitSpecialWeapons::Reset() {
    for (const auto& [name, indicator] : indicatorsByName) indicator->setActive(false);
}

void CockpitSpecialWeapons::SetFiringSequence(const std::vector<FiringSequenceItem>& firingSequence) {
    Reset();
    // The other guns of a slot are tried only if its main gun is missing or has no lamp.
    for (const FiringSequenceItem& slot : firingSequence)
        if (!light(slot.mainGun))
            for (const Ref<PlayerGun>& gun : slot.guns) light(gun);
}

bool CockpitSpecialWeapons::light(const Ref<PlayerGun>& gun) {
    if (!gun) return false;
    // An instance named "Laser(Clone)" finds its lamp under "Laser".
    const auto lamp = indicatorsByName.find(replaced(gun->object().name, "(Clone)", ""));
    if (lamp == indicatorsByName.end()) return false;
    lamp->second->setActive(true);
    return true;
}

}  // namespace game
