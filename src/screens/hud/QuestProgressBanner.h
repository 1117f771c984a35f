#pragma once
#include "engine/interface/Image.h"

namespace game {

/// Shows during a flight how much of the quest is done, or of a daily mission's goal.
class QuestProgressBanner : public Component {
public:
    Ref<Image> thermometer;

    /// 0 to 1. The cockpit shows the same.
    static float progress();

    void panelWillMoveIn();
    void panelWillMoveOut();

private:
    void updateHealthBar();
};

}  // namespace game
