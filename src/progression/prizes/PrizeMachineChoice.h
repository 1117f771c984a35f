#pragma once
#include "foundation/SingletonNode.h"

namespace game {

class PrizeController;

/// Both prize machines side by side. The one that the player picks comes forward and plays at once.
class PrizeMachineChoice : public SingletonNode<PrizeMachineChoice> {
public:
    bool waitingForChoice = false;
    Ref<PrizeController> chosenPrizeMachine;  // the one that was opened without a choice

    void ShowPrizeMachine();
    void ShowCoinMachine();
    void Hide();

    void ChooseMachine(PrizeController& machine);
    void ChooseCoinMachine();
    void ChooseGoldenTicketMachine();
    /// What a tap on a playing machine does, for keys and controllers.
    void dropClaw();

private:
    static void offer(PrizeController& machine);
    static void putAway(PrizeController& machine);
    void choose(PrizeController& machine, PrizeController& other);
};

}  // namespace game
