#include "screens/scores/PlayerTicketsUI.h"

#include <algorithm>

#include "config/EnvironmentController.h"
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
    MESSAGE(panelWillMoveIn);
    MESSAGE(ShowShop);
}

namespace {
bool hasNoShop() { return EnvironmentController::marketplace() == EnvironmentMarketplace::itchio; }
}  // namespace

void PlayerTicketsUI::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "PlayerGoldenTicketsDidChange", &PlayerTicketsUI::updateLabel);
    server.addObserver(*this, "PlayerGoldenTicketUpdateIncrementally", &PlayerTicketsUI::updateLabelIncrementally);
    for (const char* occasion :
         {"ShowFitoutDidCompleteNotification", "GameShouldLoadNotification", "UpdateTicketsVisibilityNotification"})
        server.addObserver(*this, occasion, &PlayerTicketsUI::UpdateVisibility);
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
    if (hasNoShop()) button->interactable = false;
}

void PlayerTicketsUI::ShowShop() {
    if (GameController::instance()->playerIsActive) return;
    if (hasNoShop()) return ZDebug::Log("There is no ticket shop in this store's build.");
    ZDebug::Log("Showing ticket shop...");
    if (const Ref<GoldenTicketShop> shop = GoldenTicketShop::instance()) shop->Show();
}

}  // namespace game
