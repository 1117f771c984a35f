#pragma once
#include "progression/rewards/DotBar.h"

namespace game {

class QuestGiftDisplay;

/// The score machine. Each run's score is poured into it and stays there; when it is full, a safe opens. The points are
/// the player's from the crash on, and leave the machine when the safe is open: what lies between only shows.
class MysteryBoxController : public DotBar {
public:
    Ref<QuestGiftDisplay> questSafe;
    Ref<Label> unlockPointsLabel, prizeText;              // this class writes nothing into them
    int unlockPoints = 0;                                 // a safe opens at so many
    int currentPoints = 0;                                // as far as the bar shows them
    std::string counterKey = "mysteryBoxTotalCount_1_3";  // safes opened

    void created() override;

    /// Of the run so far. After a continue only what has come on top is new.
    void bookScore();
    /// Its panel's delegate calls these two.
    void prepare();
    void paint() { paintDots(fractionOf(currentPoints, unlockPoints)); }
    /// A good flight may fill the machine more than once. It opens one safe after each.
    bool isFull() const { return unlockPoints > 0 && currentPoints >= unlockPoints; }

    void startMachine();
    void unlockSafe();
    void unlockSafeStep2();

private:
    std::string labelText() const override;
    int upToGoal(int points) const;
    int safesOpened() const;
    void runWasCleared();
    void machineDidStop();
    void safeWasOpened();
    Ref<QuestGiftDisplay> safe();

    int notShown_ = 0;  // booked in this run
};

}  // namespace game
