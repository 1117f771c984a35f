/*
 * Lists the fields of an objective, builds its texts from a key and the goal, and picks its icon
 * among several signs.
 */
#include "gameflow/daily/Objective.h"

#include "config/TagUtils.h"
#include "engine/core/Text.h"
#include "ui/language/LocalizationController.h"

namespace game {

ASSET(Objective) {
    FIELD(scoringType);
    FIELD(goalScore);
    FIELD(scoreObject);
    FIELD(icon);
    FIELD(failOnMiss);
    FIELD(allowContinue);
    FIELD(cumulativeScore);
    FIELD(collectInOrder);
    FIELD(fixedNumberInName);
    FIELD(minSpawnTime);
    FIELD(maxSpawnTime);
    FIELD_NAMING(questBlacklist, "quest");
    FIELD(tags);
    FIELD(chance);
}

std::string Objective::number_stripped_name() const { return fixedNumberInName ? name : TagUtils::StripNumbers(name); }

// The goal goes along because the key may have lost its number, so objectives with different goals
// can share one text.
std::string Objective::textWithGoal(const std::string& key) const {
    return LocalizationController::stringForKey(key, goalScore);
}

void Objective::showIconAmong(const std::vector<Ref<SceneObject>>& signs) const {
    // Letter case does not matter here. If no sign bears the icon's name, all of them are switched
    // off.
    for (const Ref<SceneObject>& sign : signs) sign->setActive(lowered(sign->name) == lowered(icon));
}

}  // namespace game
