// The abilities of this run, and choices by chance.
#include <algorithm>

#include "enemies/EnemyInfoController.h"
#include "engine/core/Random.h"
#include "foundation/NotificationServer.h"
#include "gameflow/daily/DailyMissionController.h"
#include "progression/pilots/PilotOutfit.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/VerticalProgressionController.h"

namespace game {

// Searches by exact name. An unknown or empty key normally gives null, which callers use to skip
// it.
Ref<PilotAbility> VerticalProgressionController::getAbilityByKey(const std::string& key) const {
    const auto found = std::ranges::find_if(abilities, [&](const auto& ability) { return ability->name == key; });
    return found == abilities.end() ? nullptr : *found;
}

// --- Of this run

void VerticalProgressionController::setupAbilities() {
    // Clearing comes before the check of the pilot, so a run without one ends up with no abilities
    // instead of those of the last pilot. It also keeps the list from growing, as both a restart
    // and a change of pilot lead here.
    clearAbilities();
    CharacterMeta* pilot = currentPilot();
    if (!pilot) return;
    PilotOutfit(*pilot).complete();  // the level may have come from another device
    // Slots whose key names no known ability add nothing. The same ability in two slots is added
    // twice and counts twice in the stacked sums.
    for (int slot = 0; slot < CharacterMeta::kAbilitySlots; ++slot) addAbilityToActiveList(pilot->abilitySlot(slot));
}

void VerticalProgressionController::addAbilityToActiveList(const std::string& key) {
    if (const Ref<PilotAbility> ability = getAbilityByKey(key)) activeAbilities.push_back(ability);
}

void VerticalProgressionController::clearAbilities() {
    // What is running is ended before the list that started it is emptied.
    deactivateAbilities();
    activeAbilities.clear();
}

void VerticalProgressionController::activateAbilities() {
    activateWingcats();
    // The flag is set only if the ability is active, because the second half is not evaluated
    // otherwise. The exchange returns the old value, so the sequence starts once until
    // deactivateAbilities resets the flag.
    if (isAbilityActive(AbilityType::TargetingComputer) && !std::exchange(isTargeting_, true))
        EnemyInfoController::instance()->activateTargetingSequence();
}

/// Goes by what was started: once a daily mission has begun, `isAbilityActive` denies all abilities.
void VerticalProgressionController::deactivateAbilities() {
    if (std::exchange(isTargeting_, false)) EnemyInfoController::instance()->endTargetingSequence();
}

void VerticalProgressionController::activateWingcats() {
    if (!isAbilityActive(AbilityType::ChibiSidekick)) return;  // a daily mission is the same for everybody
    // Each sidekick ability posts its own call, so two of them in the slots call two sidekicks.
    for (const Ref<PilotAbility>& ability : activeAbilities)
        if (ability->type == AbilityType::ChibiSidekick)
            post("StartSpecificWingcatNotification", ability->wingcatPowerupId);
}

// Looks at the chosen abilities alone. During a daily mission it can still say yes, although
// activateWingcats calls nobody then.
bool VerticalProgressionController::isWingcatActive(const std::string& wingcatId) const {
    return std::ranges::any_of(activeAbilities, [&](const auto& ability) {
        return ability->type == AbilityType::ChibiSidekick && ability->wingcatPowerupId == wingcatId;
    });
}

void VerticalProgressionController::storeWingcatReference(const std::string& wingcatId,
                                                          const Ref<SceneObject>& wingCat) {
    // Sidekicks that come from elsewhere are ignored. With two of the pilot's own, the last one
    // stored is kept.
    if (isWingcatActive(wingcatId)) wingcatReference = wingCat;
}

bool VerticalProgressionController::isAbilityActive(AbilityType type) const {
    // The mission is asked about only when an ability of this kind is present.
    return std::ranges::any_of(activeAbilities, [&](const auto& ability) { return ability->type == type; }) &&
           !DailyMissionController::instance()->isUnderWay();
}

// Magnitudes add up plainly: 10 and 15 give 25, and no match gives 0. Daily missions are not
// considered here; isAbilityActive is the one that does so.
float VerticalProgressionController::stackedMagnitudeForActiveAbility(AbilityType type) const {
    float sum = 0;
    for (const Ref<PilotAbility>& ability : activeAbilities)
        if (ability->type == type) sum += float(ability->magnitude);
    return sum;
}

float VerticalProgressionController::stackedMagnitudeForActiveAbilityWithConditions(AbilityType type,
                                                                                    const std::string& characterID,
                                                                                    const std::string& weaponId) const {
    float sum = 0;
    // An ability counts only if it accepts both this pilot and this weapon; the others of its kind
    // are passed over.
    for (const Ref<PilotAbility>& ability : activeAbilities)
        if (ability->type == type && ability->usesThisPilotAndWeapon(characterID, weaponId))
            sum += float(ability->magnitude);
    return sum;
}

// --- Choices by chance

auto VerticalProgressionController::reRollFromList(int numberToReturn, Keys keysToPickFrom) -> Keys {
    // Draws without putting back. The list is a copy, so erasing from it leaves the caller's
    // untouched. Asking for 3 from a list of 2 returns both, and a count of 0 or less returns
    // nothing. Only the drawn position is removed, so a key that is listed twice can still come
    // twice.
    Keys drawn;
    while (int(drawn.size()) < numberToReturn && !keysToPickFrom.empty()) {
        // The upper bound has to be exclusive, since the result is used as an index.
        const auto pick = keysToPickFrom.begin() + Random::range(0, int(keysToPickFrom.size()));
        drawn.push_back(std::move(*pick));
        // The string was moved out of this element just before, so it must leave the list before
        // the next draw.
        keysToPickFrom.erase(pick);
    }
    return drawn;
}

// The keys are joined by commas without spaces, as in "ice,sand", so no key may contain a comma
// itself.
std::string VerticalProgressionController::reRollFromListInOneString(int numberToReturn, const Keys& keysToPickFrom) {
    std::string text;
    for (const std::string& key : reRollFromList(numberToReturn, keysToPickFrom))
        text += (text.empty() ? "" : ",") + key;
    return text;
}

auto VerticalProgressionController::rollListOfKeysForPilots(int numberOfPilots, int numberOfTerrains,
                                                            const Keys& keysToPickFrom) -> Keys {
    Keys lists;
    // Each pilot draws from the full list again. Two pilots can share a terrain, but one pilot's
    // list does not repeat an entry: from a, b and c, two pilots with two each may get "a,c" and
    // "c,b".
    for (int i = 0; i < numberOfPilots; ++i)
        lists.push_back(reRollFromListInOneString(numberOfTerrains, keysToPickFrom));
    return lists;
}

auto VerticalProgressionController::rerollAlternateTerrains(int numberToReturn) const -> Keys {
    // The roster's own list is copied on the way in, so drawing does not shorten it.
    return reRollFromList(numberToReturn, SpecialCharacterController::instance()->allTerrainKeys);
}

auto VerticalProgressionController::rerollAlternateShips(int numberToReturn) const -> Keys {
    return reRollFromList(numberToReturn, SpecialCharacterController::instance()->allShipKeys);
}

// Adds to the common abilities those special ones that accept this character, and then draws from
// all of them with equal chance. A key should stand in only one of the two lists; in both it would
// be twice as likely and could come twice.
auto VerticalProgressionController::rerollAlternateAbilities(int numberToReturn, const std::string& characterID) const
    -> Keys {
    Keys candidates = abilityKeys;
    // Keys without a known ability are dropped here, while the common keys are taken unchecked.
    for (const std::string& key : pilotSpecificAbilityKeys)
        if (const Ref<PilotAbility> ability = getAbilityByKey(key); ability && ability->usesThisPilot(characterID))
            candidates.push_back(key);
    return reRollFromList(numberToReturn, std::move(candidates));
}

}  // namespace game
