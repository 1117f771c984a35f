#pragma once
#include "engine/interface/Image.h"

namespace game {

/// Shows during a run how much of the quest is done.
class QuestProgressBanner : public Component {
public:
    Ref<Image> thermometer;

    void panelWillMoveIn();
    void panelWillMoveOut();

private:
    void updateHealthBar();
};

}  // namespace game
