#include "progression/pilots/VerticalProgressionController.h"

#include <algorithm>

#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "progression/pilots/SpecialCharacterController.h"

namespace game {

COMPONENT(VerticalProgressionController) {
    FIELD(activeAbilities);
    FIELD(bannerDisplayTime);
}

bool VerticalProgressionController::isAbilityActive(AbilityType type) const {
    return std::ranges::any_of(activeAbilities, [&](const auto& ability) { return ability->type == type; }) &&
           !DailyMissionController::instance()->currentDailyMission;
}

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
    for (const Ref<PilotAbility>& ability : activeAbilities)
        if (ability->type == type && ability->usesThisPilotAndWeapon(characterID, weaponId))
            sum += float(ability->magnitude);
    return sum;
}

bool VerticalProgressionController::shouldLevelUp() {
    const Ref<SpecialCharacterController> roster = SpecialCharacterController::instance();
    CharacterMeta* pilot = roster ? roster->getCharacterInfo(GameController::instance()->currentCharacterKey) : nullptr;
    return pilot && pilot->recentlyLevelledUp();
}

void VerticalProgressionController::showLevelProgress() {
    GameController::instance()->showPanelWithName("LevelProgressBanner", 0.5f);
    AnimationHelper::playAfterDelay(this, bannerDisplayTime,
                                    [] { GameController::instance()->hidePanelWithName("LevelProgressBanner"); });
}

}  // namespace game
