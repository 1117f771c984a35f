#pragma once
#include "foundation/SingletonNode.h"

namespace game {

class PrizeController;

/// Stands in for the screen of the prize machines: so far only what the carousel asks of it.
class PrizeMachineChoice : public SingletonNode<PrizeMachineChoice> {
public:
    Ref<PrizeController> chosenPrizeMachine;

    void ShowCoinMachine() {}
};

}  // namespace game
