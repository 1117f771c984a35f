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
    // --- Those that the code knows
    static constexpr const char* BOOST_BOSOM_BUDDIES = "BoostBosomBuddies";
    static constexpr const char* BOOST_GENEROUS = "BoostGenerous";
    static constexpr const char* BOOST_NONE = "BoostNone";
    static constexpr const char* BOOST_SIDEKICKS_ONLY = "BoostSidekicksOnly";
    static constexpr const char* BOOST_START_WITH_ANY = "BoostStartWithAny";
    static constexpr const char* BOOST_START_WITH_CHAINSAW = "BoostStartWithChainsaw";
    static constexpr const char* BOOST_START_WITH_SIDEKICK_ANY = "BoostStartWithSidekickAny";
    static constexpr const char* BOOST_STINGY = "BoostStingy";
    static constexpr const char* DIFFICULTY_ACCELERATION = "DifficultyAcceleration";
    static constexpr const char* GUN_NONE = "GunNone";
    static constexpr const char* GUN_NONE_TO_START = "GunNoneToStart";
    static constexpr const char* GUN_SUPER_ZOOMLY = "GunSuperZoomly";
    static constexpr const char* MISSILES_DOUBLE_DAMAGE = "MissilesDoubleDamage";
    static constexpr const char* MISSILES_FAST_CHARGE = "MissilesFastCharge";
    static constexpr const char* SHIELD_START_WITH = "ShieldStartWith";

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
    /// The tables that this rule changes start afresh, whoever else has changed them.
    void ResetLootPointsMultipliers() const;
};

}  // namespace game
