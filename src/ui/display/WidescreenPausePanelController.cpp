#include "ui/display/WidescreenPausePanelController.h"

namespace game {

COMPONENT(WidescreenPausePanelController) {}

}  // namespace game
