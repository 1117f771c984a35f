#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

struct LootPointsMultiplier {
    std::string lootTable, lootKey;
    float multiplier = 1;
};

/// A special rule of a daily mission. The ship, its guns and the pickups know some by their exact names.
class GameModifier : public Asset {
public:
    std::vector<LootPointsMultiplier> lootPointsMultipliers;
    float powerupDropRateMultiple = 1;
    // The counters of the run begin here at the least.
    int difficultyInitialQuestCount = 0, difficultyInitialMissionCount = 0, difficultyInitialWaveCount = 0;
    std::string overrideLocNameKey;  // stands for its name in the keys of its texts
    std::vector<std::string> tags;   // "positive" helps the player, "negative" hinders

    // For the script that composes the missions
    std::vector<Ref<GameModifier>> dontIncludeWithModifiers;
    std::vector<std::string> questBlacklist;
    float chance = 1;

    bool hasTag(const std::string& tag) const;
    std::string number_stripped_name() const;
    std::string localizedNameKey() const { return "mod_name_" + number_stripped_name(); }
    std::string localizedDescriptionKey() const { return "mod_desc_" + number_stripped_name(); }
    void ApplyLootPointsMultipliers() const;
    /// Of its whole tables, whoever has changed them.
    void ResetLootPointsMultipliers() const;
};

}  // namespace game
