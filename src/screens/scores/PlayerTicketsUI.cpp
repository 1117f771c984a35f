/*
 * Shows the golden tickets and makes their button the way into the shop. Changes of the count end
 * in showAmount() of the base, which pulses the label; other notices decide whether the button is
 * visible and look up again whether there is a shop. update() combines that answer with the
 * player's state to switch the button and the sign.
 */
#include "screens/scores/PlayerTicketsUI.h"

#include <algorithm>

#include "engine/interface/Button.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/rewards/GoldenTicketShop.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(PlayerTicketsUI) {
    BASE(CurrencyLabel);
    FIELD(ticketsLabel);
    FIELD(button);
    FIELD(shopSign);
    MESSAGE(panelWillMoveIn);
    MESSAGE(ShowShop);
}

void PlayerTicketsUI::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "PlayerGoldenTicketsDidChange", &PlayerTicketsUI::updateLabel);
    server.addObserver(*this, "PlayerGoldenTicketUpdateIncrementally", &PlayerTicketsUI::updateLabelIncrementally);
    for (const char* occasion :
         {"ShowFitoutDidCompleteNotification", "GameShouldLoadNotification", "UpdateTicketsVisibilityNotification"})
        server.addObserver(*this, occasion, &PlayerTicketsUI::UpdateVisibility);
    // Has to precede updateLabel(), which draws on the label and scale set here.
    begin(ticketsLabel);
    updateLabel();
}

void PlayerTicketsUI::updateLabel() {
    showAmount(EconomyController::playerGoldenTickets());
    ZDebug::Log("Updated tickets display");
}

void PlayerTicketsUI::updateLabelIncrementally(const Value& step) {
    if (const int* more = step.as<int>())
        return showAmount(std::min(lastAmount + *more, EconomyController::playerGoldenTickets()));
    ZDebug::LogError(
        "We can't incrementally update Golden Ticket label without an int, updating label normally instead");
    updateLabel();
}

void PlayerTicketsUI::UpdateVisibility() {
    if (!button) return;
    button->object().setActive(EconomyController::goldenTicketsUnlocked());
    // Kept in a member because update() needs the answer again and again.
    hasShop_ = GoldenTicketShop::isInThisBuild();
    update();
}

/// In flight a finger on the counter steers the plane.
void PlayerTicketsUI::update() {
    const Ref<GameController> game = button ? GameController::instance() : nullptr;
    if (!game) return;
    button->interactable = hasShop_ && !game->playerIsActive;
    // Follows the button, so that the graphic does not catch the finger while the button is off.
    button->object().component<Graphic>()->catchesPointer = button->interactable;
    if (shopSign) shopSign->setActive(button->interactable);
}

void PlayerTicketsUI::ShowShop() {
    // Checked here as well, since the message can arrive without the button.
    if (GameController::instance()->playerIsActive) return;
    ZDebug::Log("Showing ticket shop...");
    if (const Ref<GoldenTicketShop> shop = GoldenTicketShop::instance()) shop->Show();
}

}  // namespace game
