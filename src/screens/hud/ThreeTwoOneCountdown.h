#pragma once
#include "screens/hud/CountdownDigit.h"

namespace game {

/// Gives the player a moment to find the ship again before a pause ends.
class ThreeTwoOneCountdown : public CountdownDigit {
public:
    Ref<Label> text;

    void panelWillMoveIn();
    void panelDidMoveIn();

private:
    void show(int digit);
    void finish();
};

}  // namespace game
