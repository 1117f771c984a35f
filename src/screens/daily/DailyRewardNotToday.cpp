/*
 * Fills one cell of the reward week from the number of its day. The reward decides between coins
 * and a present, and a static helper picks the matching child of a holder, so that other panels
 * can use it for a holder of their own.
 */
#include "screens/daily/DailyRewardNotToday.h"

#include "progression/rewards/DailyRewardMysteryController.h"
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
    FIELD_NAMING(locKey, "text");
}

void DailyRewardNotToday::setDay(int dayIndex) {
    titleLabel->text = LocalizationController::stringForKey(locKey, dayIndex);
    const DailyReward* reward = EconomyController::instance()->rewardForDay(dayIndex);
    // Without a reward for the day both are false: coins and present are hidden and the coin text
    // is empty.
    const bool isMystery = reward && reward->isMystery, isCoins = reward && !isMystery;
    coinObject->setActive(isCoins);
    coinLabel->text = isCoins ? std::to_string(reward->coinAmount) : "";
    characterObject->setActive(isMystery);
    showPresent(*characterObject, reward);
}

void DailyRewardNotToday::showPresent(const SceneObject& holder, const DailyReward* reward) {
    std::string wanted = reward && reward->isMystery ? "default" : "dailyreward_coin";
    const std::string pilot =
        reward && reward->isMystery ? DailyRewardMysteryController::pilotIn(reward->mysteryID) : "";
    // A pilot for whom the holder has no child falls back to "default"; without this check every
    // child would be hidden.
    if (!pilot.empty() && holder.find(pilot)) wanted = pilot;
    for (SceneObject* child : holder.children()) child->setActive(child->name == wanted);
}

}  // namespace game
