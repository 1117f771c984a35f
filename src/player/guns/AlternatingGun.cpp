/*
 * Grants the first request, refuses the second, and so on; the flag flips even while
 * fireEveryOtherCycle is off.
 */
#include "player/guns/AlternatingGun.h"

namespace game {

COMPONENT(AlternatingGun) {
    BASE(PlayerGun);
    FIELD(fireEveryOtherCycle);
}

bool AlternatingGun::takesThisTurn() { return std::exchange(flipFlop, !flipFlop) || !fireEveryOtherCycle; }

}  // namespace game
