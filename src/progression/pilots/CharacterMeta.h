#pragma once
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Ref.h"

namespace game {

class Command;

/// What is known of one pilot, and what the player has made of him. The player's choices are kept under keys that begin
/// with the pilot's id.
class CharacterMeta : public engine::Object {
public:
    static constexpr int kAbilitySlots = 3;
    static constexpr float kTimeToCredit = 0.75f;  // seconds until experience counts for the pilot

    CharacterMeta() = default;
    explicit CharacterMeta(const Command& line);

    std::string characterID;
    std::string shipKey, terrainKey;  // what the pilot has now
    std::string backdropKey;
    int fakeScore = 0;
    std::string startingState;  // "unlocked", "secret", "info", else locked
    bool availableInPrizeMachine = false;
    int prizeMachineWeight = 0;
    std::string characterBlock;
    int height = 1;  // of the head
    bool canCycleTerrain = false;
    std::vector<std::string> switchingTerrainKeys;
    std::vector<std::string> selectableTerrainKeys, selectableShipKeys, selectableAbilityKeys;
    std::vector<std::string> ownAbilityKeys;  // by nature, one for each slot
    std::vector<std::string> tags;
    std::string abilitySlotOne, abilitySlotTwo, abilitySlotThree;
    int xp = 0, xpThisRoundLevel = 0, level = 0;
    bool levelledUpThisRound = false;
    std::string defaultTerrainKey, defaultShipKey;

    bool isSecret() const { return startingState == "secret"; }
    void cycleTerrain();
    void changeTerrain(const std::string& key) { change(terrainKey, "_terrainKey", key); }
    void changeShip(const std::string& key) { change(shipKey, "_shipKey", key); }
    void changeAbilitySlotOne(const std::string& key) { change(abilitySlotOne, "_abilitySlotOne", key); }
    void changeAbilitySlotTwo(const std::string& key) { change(abilitySlotTwo, "_abilitySlotTwo", key); }
    void changeAbilitySlotThree(const std::string& key) { change(abilitySlotThree, "_abilitySlotThree", key); }
    /// The three ability slots, counted from 0.
    const std::string& abilitySlot(int slot) const;
    void changeAbilitySlot(int slot, const std::string& key);
    void newAlternateTerrainKeys(std::vector<std::string> keys);
    void newAlternateShipKeys(std::vector<std::string> keys);
    void newAlternateAbilities(std::vector<std::string> keys);
    void loadCustomisations();

    /// Experience counts for the run at once, for the pilot when the banner has shown it. Gives what is credited.
    int addXP(int xpToAdd, bool applyDifficultyMultiplier);
    /// Whether he has earned experience that does not count for him yet.
    bool awaitsXP() const { return awardsOnTheirWay_ > 0; }
    /// Whether the experience that does not count yet brings the next level.
    bool willLevelUp() const;
    bool shouldLevelUp();
    void clearRoundXP() { xpThisRoundLevel = 0; }
    /// True once for each new level.
    bool recentlyLevelledUp() { return std::exchange(levelledUpThisRound, false); }

private:
    void creditXP(int amount);
    void change(std::string& field, const char* key, const std::string& value);
    void storeList(std::vector<std::string>& field, const char* key, std::vector<std::string> list);

    int awardsOnTheirWay_ = 0, xpOnTheWay_ = 0;
};

}  // namespace game
