#pragma once
#include "screens/hud/CountdownDigit.h"

namespace game {

/// Counts down while the player may continue. A tap skips a number; at the end the run is over.
class ContinuePanelThermometer : public CountdownDigit {
public:
    Ref<Label> counter;
    bool forDailyMissions = false;
    float deafFor =
        0.5f;  // seconds from when it appears: a press that was meant for the guns must not give up the flight

    void panelWillMoveIn();
    void panelDidMoveIn();
    void panelWillMoveOut();
    void tapToGoAwayWasTapped();
    void update() override;

private:
    void show(int digit);
    void exit();
    void waitForPlayer();

    int continueSeconds = 0, currentDigit = 0;
    double heedsFrom_ = 0;
    bool isCounting = false, isAway_ = false;
};

}  // namespace game
