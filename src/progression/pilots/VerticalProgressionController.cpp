#include "progression/pilots/VerticalProgressionController.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "progression/pilots/SpecialCharacterController.h"

namespace game {

COMPONENT(VerticalProgressionController) {
    FIELD(abilities);
    FIELD(TurnVerticalProgressionOn);
    FIELD(activeAbilities);
    FIELD(bannerDisplayTime);
}

void VerticalProgressionController::start() {
    if (!TurnVerticalProgressionOn) return;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "GameShouldRestartNotification", &VerticalProgressionController::setupAbilities);
    server.addObserver(*this, "FirstPlayerInputNotification", &VerticalProgressionController::activateWingcats);
    server.addObserver(*this, "AvailableWingcatSlotNotification", &VerticalProgressionController::activateWingcats);
}

void VerticalProgressionController::setupAbilities() {
    activeAbilities.clear();
    const CharacterMeta* pilot =
        SpecialCharacterController::instance()->getCharacterInfo(GameController::instance()->currentCharacterKey);
    if (!pilot) return;
    for (const std::string& key : {pilot->abilitySlotOne, pilot->abilitySlotTwo, pilot->abilitySlotThree})
        if (const Ref<PilotAbility> ability = getAbilityByKey(key)) activeAbilities.push_back(ability);
}

Ref<PilotAbility> VerticalProgressionController::getAbilityByKey(const std::string& key) const {
    const auto found = std::ranges::find_if(abilities, [&](const auto& ability) { return ability->name == key; });
    return found == abilities.end() ? nullptr : *found;
}

void VerticalProgressionController::activateWingcats() {
    for (const Ref<PilotAbility>& ability : activeAbilities)
        if (ability->type == AbilityType::ChibiSidekick)
            post("StartSpecificWingcatNotification", ability->wingcatPowerupId);
}

bool VerticalProgressionController::isWingcatActive(const std::string& wingcatId) const {
    return std::ranges::any_of(activeAbilities, [&](const auto& ability) {
        return ability->type == AbilityType::ChibiSidekick && ability->wingcatPowerupId == wingcatId;
    });
}

void VerticalProgressionController::storeWingcatReference(const std::string& wingcatId,
                                                          const Ref<SceneObject>& wingCat) {
    if (isWingcatActive(wingcatId)) wingcatReference = wingCat;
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

int VerticalProgressionController::xpRequirement(int level) const {
    return EnvironmentController::intForKey("levelRequirement_" + std::to_string(level + 1));
}

void VerticalProgressionController::showLevelProgress() {
    GameController::instance()->showPanelWithName("LevelProgressBanner", 0.5f);
    AnimationHelper::playAfterDelay(this, bannerDisplayTime,
                                    [] { GameController::instance()->hidePanelWithName("LevelProgressBanner"); });
}

}  // namespace game
