#include "screens/daily/DailyRewardNotToday.h"

#include "engine/core/Text.h"
#include "store/DailyReward.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(DailyRewardNotToday) {
    FIELD(coinObject);
    FIELD(characterObject);
    FIELD(gotObject);
    FIELD(coinLabel);
    FIELD(titleLabel);
    FIELD(locKey);
}

void DailyRewardNotToday::setDay(int dayIndex) {
    titleLabel->text = replaced(LocalizationController::stringForKey(locKey), "<1>", std::to_string(dayIndex));
    const DailyReward* reward = EconomyController::instance()->rewardForDay(dayIndex);
    const bool isMystery = reward && reward->isMystery, isCoins = reward && !isMystery;
    coinObject->setActive(isCoins);
    coinLabel->text = isCoins ? std::to_string(reward->coinAmount) : "";
    characterObject->setActive(isMystery);
    showPresent(*characterObject, reward);
}

void DailyRewardNotToday::showPresent(const SceneObject& holder, const DailyReward* reward) {
    constexpr const char* kOfAPilot = "pamba.unlock.";
    std::string wanted = reward && reward->isMystery ? "default" : "dailyreward_coin";
    if (reward && reward->isMystery && reward->mysteryID.find(kOfAPilot) != std::string::npos)
        if (const std::string pilot = replaced(reward->mysteryID, kOfAPilot, ""); !pilot.empty() && holder.find(pilot))
            wanted = pilot;
    for (SceneObject* child : holder.children()) child->setActive(child->name == wanted);
}

}  // namespace game
