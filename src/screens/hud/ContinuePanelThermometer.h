#pragma once
#include "screens/hud/CountdownDigit.h"

namespace game {

/// Counts down while the player may continue. A tap skips a number; at the end the run is over.
class ContinuePanelThermometer : public CountdownDigit {
public:
    Ref<Label> counter;
    bool forDailyMissions = false;

    void panelWillMoveIn();
    void panelDidMoveIn();
    void panelWillMoveOut();
    void tapToGoAwayWasTapped();
    void update() override;

private:
    void show(int digit);
    void exit();

    int continueSeconds = 0, currentDigit = 0;
    bool isCounting = false;
};

}  // namespace game
