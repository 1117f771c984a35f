#include "progression/rewards/GoldenTicketShop.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(GoldenTicketShop) { FIELD(coinExplodeOverlay); }

void GoldenTicketShop::Show() { GameController::instance()->showPanelWithName(object().name); }

}  // namespace game
