#pragma once
#include "engine/interface/Label.h"

namespace game {

/// This run beside the best one.
class GameOverStatsDisplay : public Component {
public:
    Ref<Label> thisRunLine1, thisRunLine2, bestLine1, bestLine2;

    void panelWillMoveIn();
};

}  // namespace game
