/*
 * Hides the listed panels and shows them again through the game controller, in the order of the
 * list; an empty list does nothing.
 */
#include "ui/menus/ErrorPanelHider.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(ErrorPanelHider) {
    FIELD_NAMING(panelsToHide, "panel");
    MESSAGE(hidePanel);
    MESSAGE(showPanels);
}

void ErrorPanelHider::hidePanel() {
    for (const std::string& name : panelsToHide) GameController::instance()->hidePanelWithName(name);
}

void ErrorPanelHider::showPanels() {
    for (const std::string& name : panelsToHide) GameController::instance()->showPanelWithName(name);
}

}  // namespace game
