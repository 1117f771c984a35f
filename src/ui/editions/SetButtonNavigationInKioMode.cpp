/*
 * Keeps one of a row of buttons selected while KioMode is on. The arrival of the panel links the
 * buttons, selects the default one and turns enforcement on; update then follows the player's
 * moves and restores a lost selection. The departure of the panel or StartGame turns enforcement
 * off.
 */
#include "ui/editions/SetButtonNavigationInKioMode.h"

#include "config/ConfigurationController.h"
#include "engine/core/Log.h"
#include "engine/interface/Button.h"
#include "engine/interface/WidgetEvents.h"
#include "foundation/NotificationServer.h"
#include "ui/input/PanelUINavigation.h"

namespace game {

COMPONENT(SetButtonNavigationInKioMode) {
    FIELD(buttons);
    FIELD(resetHighlightInterval);
    FIELD(defaultSelectedIndex);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
    MESSAGE(StartGame);
}

void SetButtonNavigationInKioMode::panelWillMoveIn() {
    enforceSelection = ConfigurationController::KioMode() && !buttons.empty();
    if (!enforceSelection) return;
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        // The outer ends keep the neighbours they had. With three buttons, the middle one gets
        // both links, the first only a right and the last only a left.
        if (i > 0) buttons[i]->left = buttons[i - 1];
        if (i + 1 < buttons.size()) buttons[i]->right = buttons[i + 1];
        buttons[i]->object().parent()->setActive(true);
    }
    if (defaultSelectedIndex < 0 || defaultSelectedIndex >= int(buttons.size())) {
        engine::log::error(object().path() + " has no button number " + std::to_string(defaultSelectedIndex));
        // Button 0 exists, since an empty row has returned above.
        defaultSelectedIndex = 0;
    }
    lastSelected = buttons[std::size_t(defaultSelectedIndex)];
    lastSelected->select();
}

void SetButtonNavigationInKioMode::update() {
    const Ref<PanelUINavigation> current = PanelUINavigation::current();
    if (!enforceSelection || (current && !object().isBelow(current->object()))) return;  // a dialog lies over it
    // The player's own move is noted first, or the select below would pull the focus back to the
    // old button.
    for (const Ref<Button>& button : buttons)
        if (button->isSelected()) lastSelected = button;
    const bool isDue = Time::now - lastResetTime > double(resetHighlightInterval);
    if (isDue) lastResetTime = Time::now;
    // Selecting again once per interval renews the highlight even if nothing was lost.
    if (isDue || !lastSelected->isSelected()) lastSelected->select();
}

void SetButtonNavigationInKioMode::StartGame() {
    // Left on, it would make the next update select a button again.
    enforceSelection = false;
    WidgetEvents::select(nullptr);
    post("FirstPlayerInputNotification");
}

}  // namespace game
