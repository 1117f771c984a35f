/*
 * Lists the fields of a rule, derives the name under which its texts are found, and hands its loot
 * multipliers to the shared LootDropTableController, which Apply changes and Reset clears again.
 */
#include "gameflow/daily/GameModifier.h"

#include <algorithm>

#include "config/LootDropTableController.h"
#include "config/TagUtils.h"

namespace game {

RECORD(LootPointsMultiplier) {
    FIELD_NAMING(lootTable, "loot table");
    FIELD(lootKey);
    FIELD(multiplier);
}

ASSET(GameModifier) {
    FIELD(dontIncludeWithModifiers);
    FIELD(lootPointsMultipliers);
    FIELD(powerupDropRateMultiple);
    FIELD(difficultyInitialQuestCount);
    FIELD(difficultyInitialMissionCount);
    FIELD(difficultyInitialWaveCount);
    FIELD_NAMING(questBlacklist, "quest");
    FIELD_NAMING(overrideLocNameKey, "text");
    FIELD(tags);
    FIELD(chance);
}

bool GameModifier::hasTag(const std::string& tag) const { return std::ranges::find(tags, tag) != tags.end(); }

// The override is stripped as well, so rules that differ only in their numbers share one pair of
// texts.
std::string GameModifier::number_stripped_name() const {
    return TagUtils::StripNumbers(overrideLocNameKey.empty() ? name : overrideLocNameKey);
}

void GameModifier::ApplyLootPointsMultipliers() const {
    for (const LootPointsMultiplier& each : lootPointsMultipliers)
        LootDropTableController::instance().AdjustLootMultiplier(each.lootTable, each.lootKey, each.multiplier, false);
}

// This works on whole tables, not on single keys. A reset after another rule was applied to the
// same table drops that rule's multipliers too, so resets belong before the applying.
void GameModifier::ResetLootPointsMultipliers() const {
    for (const LootPointsMultiplier& each : lootPointsMultipliers)
        LootDropTableController::instance().ResetTableMultipliers(each.lootTable);
}

}  // namespace game
