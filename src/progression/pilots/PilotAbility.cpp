#include "progression/pilots/PilotAbility.h"

#include <algorithm>

#include "foundation/device/SystemHelper.h"

namespace game {

RECORD(PilotUpgradePair) {
    FIELD(characterId);
    FIELD(upgradeKey);
}

ASSET(PilotAbility) {
    FIELD(type);
    FIELD(wingcatPowerupId);
    FIELD(magnitude);
    FIELD(pilotAndUpgrades);
}

bool PilotAbility::usesThisPilotAndWeapon(const std::string& characterId, const std::string& weaponId) const {
    return std::ranges::any_of(pilotAndUpgrades, [&](const PilotUpgradePair& pair) {
        return SystemHelper::stringsMatch(pair.characterId, characterId) &&
               SystemHelper::stringsMatch(pair.upgradeKey, weaponId);
    });
}

}  // namespace game
