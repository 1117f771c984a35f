/*
 * Registers GoldenTicketShop as a component with one field, coinExplodeOverlay.
 */
#include "progression/GoldenTicketShop.h"

namespace game {

COMPONENT(GoldenTicketShop) { FIELD(coinExplodeOverlay); }

}  // namespace game
