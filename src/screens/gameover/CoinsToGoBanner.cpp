#include "screens/gameover/CoinsToGoBanner.h"

#include <string>

#include "engine/core/Text.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(CoinsToGoBanner) {
    FIELD(label);
    MESSAGE(panelWillMoveIn);
}

void CoinsToGoBanner::panelWillMoveIn() {
    constexpr int kPriceOfAPrize = 100;
    const int missing = kPriceOfAPrize - EconomyController::playerWallet();
    label->text = replaced(LocalizationController::stringForKey("COINS_TO_GO"), "<1>", std::to_string(missing));
}

}  // namespace game
