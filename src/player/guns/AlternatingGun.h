#pragma once
#include "player/guns/PlayerGun.h"

namespace game {

/// Base of guns that pass over every second shot they are asked for.
class AlternatingGun : public PlayerGun {
public:
    bool fireEveryOtherCycle = true;

protected:
    bool takesThisTurn();

private:
    bool flipFlop = true;
};

}  // namespace game
