/*
 * Describes an ability as content data, makes its texts from its name, and tells which pilots and
 * weapons it is tied to.
 */
#include "progression/pilots/PilotAbility.h"

#include <algorithm>

#include "engine/draw/Texture.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/daily/GameModifier.h"
#include "ui/language/LocalizationController.h"

namespace game {

RECORD(PilotUpgradePair) {
    FIELD_NAMING(characterId, "pilot");
    FIELD_NAMING(upgradeKey, "gun");
}

ASSET(PilotAbility) {
    FIELD(type);
    FIELD_NAMING(wingcatPowerupId, "wingman");
    FIELD(magnitude);
    FIELD(pilotAndUpgrades);
    FIELD(icon);
    FIELD(slot);
    FIELD(stackableLimit);
    FIELD(abilityToStackWith);
    FIELD(pilotSpecific);
    FIELD(displacedByOtherSidekicks);
    FIELD(modifiers);
}

std::string PilotAbility::title() const { return LocalizationController::stringForKey(name); }

std::string PilotAbility::description() const {
    // An ability named "Boost" takes its title from "Boost" and its description from "Boost_info",
    // with the magnitude handed over for the text.
    return LocalizationController::stringForKey(name + "_info", magnitude);
}

bool PilotAbility::usesThisPilot(const std::string& characterId) const {
    // False for an empty list too.
    return std::ranges::count(pilotAndUpgrades, characterId, &PilotUpgradePair::characterId) > 0;
}

bool PilotAbility::usesThisPilotAndWeapon(const std::string& characterId, const std::string& weaponId) const {
    // Both must match within one pair: with the pairs A and laser, B and rocket, pilot A with the
    // rocket does not count.
    return std::ranges::any_of(pilotAndUpgrades, [&](const PilotUpgradePair& pair) {
        return SystemHelper::stringsMatch(pair.characterId, characterId) &&
               SystemHelper::stringsMatch(pair.upgradeKey, weaponId);
    });
}

}  // namespace game
