#include "progression/rewards/NotEnoughCurrencyPanel.h"

#include "gameflow/GameController.h"
#include "ui/language/LocalizedUIText.h"

namespace game {

COMPONENT(NotEnoughCurrencyPanel) {
    FIELD(text);
    FIELD(ticketsLocKey);
    FIELD(coinsLocKey);
    FIELD(panelsToHide);
    MESSAGE(hidePanel);
    MESSAGE(panelWillMoveIn);
}

void NotEnoughCurrencyPanel::showPanels() {
    for (const std::string& panel : panelsToHide) GameController::instance()->showPanelWithName(panel);
}

void NotEnoughCurrencyPanel::hidePanel() {
    for (const std::string& panel : panelsToHide) GameController::instance()->hidePanelWithName(panel);
}

void NotEnoughCurrencyPanel::panelWillMoveIn() { text->UpdateWithKey(isGoldenTickets ? ticketsLocKey : coinsLocKey); }

}  // namespace game
