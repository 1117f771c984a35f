/*
 * Works out, each time its panel comes in, how far the wallet is from the price of a prize. A
 * wallet of 70 gives 30, and 100 or more gives 0, never a negative number.
 */
#include "screens/gameover/CoinsToGoBanner.h"

#include <algorithm>
#include <string>

#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(CoinsToGoBanner) {
    FIELD(label);
    MESSAGE(panelWillMoveIn);
}

void CoinsToGoBanner::panelWillMoveIn() {
    constexpr int kPriceOfAPrize = 100;
    const int missing = std::max(0, kPriceOfAPrize - EconomyController::playerWallet());
    label->text = LocalizationController::stringForKey("COINS_TO_GO", missing);
}

}  // namespace game
