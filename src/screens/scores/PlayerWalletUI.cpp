/*
 * Writes the coin balance into its label once at the start and again at every
 * PlayerWalletDidChange notification, through the helpers of CurrencyLabel.
 */
#include "screens/scores/PlayerWalletUI.h"

#include "foundation/NotificationServer.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(PlayerWalletUI) {
    BASE(CurrencyLabel);
    FIELD(coinsLabel);
}

void PlayerWalletUI::start() {
    NotificationServer::instance().addObserver(*this, "PlayerWalletDidChange", &PlayerWalletUI::updateLabel);
    begin(coinsLabel);
    updateLabel();
}

void PlayerWalletUI::updateLabel() { showAmount(EconomyController::playerWallet()); }

}  // namespace game
