#pragma once
#include "progression/rewards/DotBar.h"

namespace game {

class QuestGiftDisplay;

/// The score machine. Each run's score is poured into it and stays there; when it is full, a safe opens.
class MysteryBoxController : public DotBar {
public:
    Ref<QuestGiftDisplay> questSafe;
    Ref<Label> unlockPointsLabel, prizeText;  // it writes nothing into these
    int unlockPoints = 0;                     // the goal
    int currentPoints = 0;
    std::string counterKey = "mysteryBoxTotalCount_1_3";  // safes opened

    /// Its panel's delegate calls these two.
    void prepare();
    void paint() { paintDots(fractionOf(currentPoints, unlockPoints)); }

    void startMachine();
    void unlockSafe(int remainder);
    void unlockSafeStep2();

private:
    std::string labelText() const override;
    int safesOpened() const;
    void machineDidStop(int remainder);
    Ref<QuestGiftDisplay> safe();
};

}  // namespace game
