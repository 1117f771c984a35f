/*
 * Adds the button on its own object to the navigation's share buttons when created.
 */
#include "services/sharing/ShareButton.h"

#include "engine/interface/Button.h"
#include "ui/input/PanelUINavigation.h"

namespace game {

COMPONENT(ShareButton) {}

void ShareButton::created() { PanelUINavigation::shareButtons->push_back(object().component<Button>()); }

}  // namespace game
