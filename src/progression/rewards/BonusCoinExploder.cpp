#include "progression/rewards/BonusCoinExploder.h"

#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(BonusCoinExploder) { FIELD(displayTexture); }

void BonusCoinExploder::explodeTickets(int amount, const std::function<void()>& completion) {
    ZDebug::Log("BonusCoinExploder explodeTickets() amount: " + std::to_string(amount));
    if (completion) completion();
}

}  // namespace game
