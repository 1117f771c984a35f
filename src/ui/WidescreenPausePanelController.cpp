/*
 * Registers WidescreenPausePanelController as a component, listing no fields or messages.
 */
#include "ui/WidescreenPausePanelController.h"

namespace game {

COMPONENT(WidescreenPausePanelController) {}

}  // namespace game
