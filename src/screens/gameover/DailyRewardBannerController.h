#pragma once
#include <string>

#include "engine/interface/Label.h"

namespace game {

/// Offers the reward of the day, or says how many hours it is until the next.
class DailyRewardBannerController : public Component {
public:
    Ref<SceneObject> collectButton;
    Ref<Label> dailyPrizeLabel, timeToDailyPrizeLabel;
    std::string templateKey = "DAILY_REWARD_TIME_TO_GO", winPrizeKey = "DAILY_REWARD";

    void panelWillMoveIn() { updateButton(); }
    void applicationPaused(bool paused);
    void updateButton();
};

}  // namespace game
