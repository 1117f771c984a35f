/*
 * Builds a pilot from one content line, then lays the player's stored choices over it. Changes go
 * to the field and the store together, under the pilot's id plus a suffix, and loadCustomisations
 * reads the same suffixes back, so the two sides must agree. Experience takes two steps: addXP
 * counts it for the run and keeps it waiting, and creditXP adds it to the pilot after a delay and
 * raises the level when enough is there.
 */
#include "progression/pilots/CharacterMeta.h"

#include "config/Command.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/DifficultyController.h"
#include "progression/pilots/PilotOutfit.h"
#include "progression/pilots/StoredExperience.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "store/EconomyController.h"

namespace game {

// Members are initialised in the order of their declaration, so shipKey and terrainKey must stay
// declared before the defaults that copy them.
CharacterMeta::CharacterMeta(const Command& line)
    : characterID(line[1]),
      shipKey(line[2]),
      terrainKey(line[3]),
      backdropKey(line[4]),
      fakeScore(line.intForArg(5)),
      startingState(line[6]),
      availableInPrizeMachine(MathfExtensions::parseBool(line[7])),
      prizeMachineWeight(line.intForArg(8)),
      height(line.intForArg(10)),
      defaultTerrainKey(terrainKey),
      defaultShipKey(shipKey) {
    struct List {
        std::vector<std::string>* keys;
        const std::string* first;  // what the list always offers
    };
    const List lists[] = {{&switchingTerrainKeys, &defaultTerrainKey},
                          {&tags, nullptr},
                          {&selectableTerrainKeys, &defaultTerrainKey},
                          {&selectableShipKeys, &defaultShipKey},
                          {&selectableAbilityKeys, nullptr}};
    // The lists are optional fields from 11 on: a line with 13 arguments fills the first two and
    // leaves the rest empty.
    for (int i = 0; i < 5 && 11 + i < line.argCount(); ++i) {
        const std::string& field = line[11 + i];
        // A skipped field does not even get its default. That keeps switchingTerrainKeys empty,
        // and with it canCycleTerrain false.
        if (field == "--" || field.starts_with("//")) continue;
        *lists[i].keys = engine::split(field, ',');
        if (lists[i].first) lists[i].keys->insert(lists[i].keys->begin(), *lists[i].first);
    }
    canCycleTerrain = !switchingTerrainKeys.empty();
    // Copied now, because loadCustomisations and newAlternateAbilities may replace the selectable
    // list later.
    ownAbilityKeys = selectableAbilityKeys;
}

void CharacterMeta::cycleTerrain() {
    // Sets the field without storing it, so the player's stored terrain survives and
    // loadCustomisations brings it back.
    if (canCycleTerrain) terrainKey = SystemHelper::randomElement(switchingTerrainKeys);
}

void CharacterMeta::change(std::string& field, const char* key, const std::string& value) {
    field = value;
    EconomyController::setPlayerStringForKey(characterID + key, value);
}

const std::string& CharacterMeta::abilitySlot(int slot) const {
    return slot == 0 ? abilitySlotOne : slot == 1 ? abilitySlotTwo : abilitySlotThree;
}

void CharacterMeta::changeAbilitySlot(int slot, const std::string& key) {
    if (slot == 0) return changeAbilitySlotOne(key);
    if (slot == 1) return changeAbilitySlotTwo(key);
    changeAbilitySlotThree(key);
}

void CharacterMeta::storeList(std::vector<std::string>& field, const char* key, std::vector<std::string> list) {
    std::string text;
    // Keys are joined with commas and split at them again on loading, so no key may contain one.
    for (std::size_t i = 0; i < list.size(); ++i) text += (i ? "," : "") + list[i];
    field = std::move(list);
    EconomyController::setPlayerStringForKey(characterID + key, text);
}

void CharacterMeta::newAlternateTerrainKeys(std::vector<std::string> keys) {
    // The default is stored as part of the list, since loading takes the text as it is and adds
    // nothing in front.
    keys.insert(keys.begin(), defaultTerrainKey);
    storeList(selectableTerrainKeys, "_alternateTerrainKeys", std::move(keys));
}

void CharacterMeta::newAlternateShipKeys(std::vector<std::string> keys) {
    keys.insert(keys.begin(), defaultShipKey);
    storeList(selectableShipKeys, "_alternateShipKeys", std::move(keys));
}

void CharacterMeta::newAlternateAbilities(std::vector<std::string> keys) {
    storeList(selectableAbilityKeys, "_abilityKeys", std::move(keys));
}

void CharacterMeta::loadCustomisations() {
    const auto stored = [this](const char* key, const std::string& standard = {}) {
        return EconomyController::playerStringForKey(characterID + key, standard);
    };
    terrainKey = stored("_terrainKey", defaultTerrainKey);
    shipKey = stored("_shipKey", defaultShipKey);
    abilitySlotOne = stored("_abilitySlotOne");
    abilitySlotTwo = stored("_abilitySlotTwo");
    abilitySlotThree = stored("_abilitySlotThree");
    const auto loadList = [&](std::vector<std::string>& field, const char* key) {
        if (const std::string text = stored(key); !text.empty()) field = engine::split(text, ',');
    };
    loadList(selectableTerrainKeys, "_alternateTerrainKeys");
    loadList(selectableShipKeys, "_alternateShipKeys");
    loadList(selectableAbilityKeys, "_abilityKeys");
    xp = EconomyController::playerIntForKey(characterID + "_xp");
}

// --- Experience

int CharacterMeta::addXP(int xpToAdd, bool applyDifficultyMultiplier) {
    // The conversion drops the fraction: 5 points at a multiplier of 1.5 give 7.
    if (applyDifficultyMultiplier)
        xpToAdd = int(DifficultyController::instance()->experienceMultiplier() * float(xpToAdd));
    xpThisRoundLevel += xpToAdd;
    // The old count is tested, so this runs for an award that finds none waiting, not for one that
    // overlaps another.
    if (awardsOnTheirWay_++ == 0) storeExperience(*this);  // what was promised for a best score comes now
    storeAward(*this, xpToAdd);
    xpOnTheWay_ += xpToAdd;
    // Not on the game controller: what waits there ends when the player dies.
    AnimationHelper::playAfterDelay(VerticalProgressionController::instance(), kTimeToCredit,
                                    [self = Ref(this), xpToAdd] { self->creditXP(xpToAdd); });
    return xpToAdd;
}

void CharacterMeta::creditXP(int amount) {
    // The amount moves from waiting to credited, so the sum that willLevelUp tests stays the same:
    // 40 and 30 on the way become 70 and 0.
    --awardsOnTheirWay_;
    xpOnTheWay_ -= amount;
    xp += amount;
    ZDebug::Log("[SpecCharCntrl] Added ", amount, "xp to ", characterID, ".Total is ", xp,
                ". Round xp: ", xpThisRoundLevel);
    // One credit raises the level by one at most. The level goes up first, so that the outfit and
    // the display work with the new one.
    if (shouldLevelUp()) {
        ++level;
        ZDebug::Log("[SpecialCharacterController] Successful level up. New level: ", level);
        xp = xpThisRoundLevel = 0;  // experience beyond the level is dropped
        PilotOutfit(*this).takeLevel();
        VerticalProgressionController::instance()->showLevelUp();
    }
    // Of two awards that overlap, the first credit leaves one waiting and stores nothing; the
    // second stores for both.
    if (awardsOnTheirWay_ == 0) storeExperience(*this);
}

bool CharacterMeta::willLevelUp() const { return awaitsXP() && reachesNextLevel(xp + xpOnTheWay_, level); }

bool CharacterMeta::shouldLevelUp() {
    if (!reachesNextLevel(xp, level)) return false;
    // The assignment is meant: a positive answer also sets the flag that recentlyLevelledUp hands
    // out and clears.
    return levelledUpThisRound = true;
}

}  // namespace game
