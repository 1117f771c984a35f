#pragma once
#include <string>

#include "engine/interface/Label.h"

namespace game {

struct DailyReward;

/// A day of the week of daily rewards: its coins, or a present.
class DailyRewardNotToday : public Component {
public:
    Ref<SceneObject> coinObject;
    Ref<SceneObject> characterObject;  // its children are called "default", or like a pilot
    Ref<SceneObject> gotObject;
    Ref<Label> coinLabel, titleLabel;
    std::string locKey = "CNY2017_DAILYREWARD_DAYS";

    void setDay(int dayIndex);
    void SetIsGot(bool got) { gotObject->setActive(got); }

    /// Of the holder's children only the one for this reward stays: "dailyreward_coin", the pilot's, or "default".
    static void showPresent(const SceneObject& holder, const DailyReward* reward);
};

}  // namespace game
