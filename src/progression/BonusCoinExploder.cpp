/*
 * Logs a ticket amount and calls completion, if one is given, before explodeTickets() returns.
 */
#include "progression/BonusCoinExploder.h"

#include "foundation/ZDebug.h"

namespace game {

COMPONENT(BonusCoinExploder) { FIELD(displayTexture); }

void BonusCoinExploder::explodeTickets(int amount, const std::function<void()>& completion) {
    ZDebug::Log("BonusCoinExploder explodeTickets() amount: " + std::to_string(amount));
    if (completion) completion();
}

}  // namespace game
