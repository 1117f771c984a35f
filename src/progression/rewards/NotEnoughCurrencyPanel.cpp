/*
 * Fills in a panel for a player who is short of coins or tickets, and leads on from it. Whoever
 * shows it sets isGoldenTickets first, since the text, the buttons and the way out depend on that
 * flag as the panel moves in. Each way out also hides the listed panels.
 */
#include "progression/rewards/NotEnoughCurrencyPanel.h"

#include "gameflow/GameController.h"
#include "progression/prizes/PrizeController.h"
#include "progression/rewards/GoldenTicketShop.h"
#include "services/adverts/AdNetworkController.h"
#include "ui/language/LocalizedUIText.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(NotEnoughCurrencyPanel) {
    FIELD(text);
    FIELD_NAMING(ticketsLocKey, "text");
    FIELD_NAMING(coinsLocKey, "text");
    FIELD_NAMING(panelsToHide, "panel");
    FIELD(coinAmountText);
    FIELD(shopButton);
    FIELD(hangarButton);
    MESSAGE(hidePanel);
    MESSAGE(panelWillMoveIn);
    MESSAGE(checkPurchasableCurrency);
    MESSAGE(GetCurrencyFromAd);
    MESSAGE(goAndEarn);
}

void NotEnoughCurrencyPanel::showPanels() {
    for (const std::string& panel : panelsToHide) GameController::instance()->showPanelWithName(panel);
}

void NotEnoughCurrencyPanel::hidePanel() {
    for (const std::string& panel : panelsToHide) GameController::instance()->hidePanelWithName(panel);
}

void NotEnoughCurrencyPanel::panelWillMoveIn() {
    text->UpdateWithKey(isGoldenTickets ? ticketsLocKey : coinsLocKey);
    if (coinAmountText)
        coinAmountText->text = "+" + std::to_string(AdNetworkController::instance().videoRewardAmount());
    // Just one of the two buttons is on: tickets with a shop in the build show the shop button,
    // while tickets without one, and coins in any build, show the hangar button.
    const bool shopHelps = isGoldenTickets && GoldenTicketShop::isInThisBuild();
    if (shopButton) shopButton->setActive(shopHelps);
    if (hangarButton) hangarButton->setActive(!shopHelps);
}

// For coins this only closes the panel; the shop is opened for tickets alone.
void NotEnoughCurrencyPanel::checkPurchasableCurrency() {
    hidePanel();
    if (isGoldenTickets) GoldenTicketShop::instance()->Show();
}

void NotEnoughCurrencyPanel::GetCurrencyFromAd() {
    GameController::instance()->showVideoAdForPrize();
    hidePanel();
}

void NotEnoughCurrencyPanel::goAndEarn() {
    hidePanel();
    PrizeController::visitedPrizesFromCarousel = false;
    GameController::instance()->menuController->backFromPrizes();
}

}  // namespace game
