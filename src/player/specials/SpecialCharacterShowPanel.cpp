/*
 * Lays the pilot's panels over the screen for the length of the special. They are shown either at
 * once or whenever a notification asks for them, and a second notification hides them again. The
 * end removes the observers and hides the panels in both cases.
 */
#include "player/specials/SpecialCharacterShowPanel.h"

#include <utility>

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(SpecialCharacterShowPanel) {
    FIELD_NAMING(panelsToShow, "panel");
    FIELD(alwaysShowPanels);
    MESSAGE(specialShouldStart);
    MESSAGE(specialShouldEnd);
}

void SpecialCharacterShowPanel::specialShouldStart() {
    // This path registers no observers, so the hide notification does not reach these panels.
    if (alwaysShowPanels) return showAll();
    // A repeated start must not register the observers twice; specialShouldEnd clears the flag for
    // the next one.
    if (std::exchange(notificationsHaveBeenSet, true)) return;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "SpecialPanelsOverlayShouldShowNotification", &SpecialCharacterShowPanel::showAll);
    server.addObserver(*this, "SpecialPanelsOverlayShouldHideNotification", &SpecialCharacterShowPanel::hideAll);
}

void SpecialCharacterShowPanel::specialShouldEnd() {
    NotificationServer& server = NotificationServer::instance();
    server.removeObserver(&object(), "SpecialPanelsOverlayShouldShowNotification");
    server.removeObserver(&object(), "SpecialPanelsOverlayShouldHideNotification");
    notificationsHaveBeenSet = false;
    // The panels may be open at this moment, and with the observers gone no notification would
    // close them.
    hideAll();
}

void SpecialCharacterShowPanel::showAll() {
    MenuController& menus = *GameController::instance()->menuController;
    for (const std::string& panel : panelsToShow) {
        menus.setPanelSticky(panel, true);
        menus.showPanelWithName(panel);
    }
}

void SpecialCharacterShowPanel::hideAll() {
    for (const std::string& panel : panelsToShow) GameController::instance()->menuController->hidePanelWithName(panel);
}

}  // namespace game
