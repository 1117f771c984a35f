#include "progression/rewards/NotEnoughCurrencyPanel.h"

#include "gameflow/GameController.h"
#include "progression/rewards/GoldenTicketShop.h"
#include "services/adverts/AdNetworkController.h"
#include "ui/language/LocalizedUIText.h"

namespace game {

COMPONENT(NotEnoughCurrencyPanel) {
    FIELD(text);
    FIELD(ticketsLocKey);
    FIELD(coinsLocKey);
    FIELD(panelsToHide);
    FIELD(coinAmountText);
    FIELD(shopButton);
    MESSAGE(hidePanel);
    MESSAGE(panelWillMoveIn);
    MESSAGE(checkPurchasableCurrency);
    MESSAGE(GetCurrencyFromAd);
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
    if (shopButton) shopButton->setActive(isGoldenTickets && GoldenTicketShop::isInThisBuild());
}

void NotEnoughCurrencyPanel::checkPurchasableCurrency() {
    hidePanel();
    if (isGoldenTickets) GoldenTicketShop::instance()->Show();
}

void NotEnoughCurrencyPanel::GetCurrencyFromAd() {
    GameController::instance()->showVideoAdForPrize();
    hidePanel();
}

}  // namespace game
