#pragma once
#include "engine/core/Component.h"

namespace game {

/// Hides the promise of a new pilot when a prize machine has none left.
class TurnOffNoDuplicates : public Component {
public:
    bool isGoldPrizeMachineBanner = false;

    void panelWillMoveIn();
};

}  // namespace game
