/*
 * Clicks the button on its object when Escape goes down on a PC, as long as the focused panel
 * contains it and nothing has led back in this frame.
 */
#include "ui/menus/ExitButton.h"

#include "config/EnvironmentController.h"
#include "engine/input/Input.h"
#include "engine/interface/Button.h"
#include "engine/interface/WidgetEvents.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/menus/BackButton.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(ExitButton) {}

void ExitButton::update() {
    if (!Input::key(Key::Escape).wasPressed || !EnvironmentController::isPCversion()) return;
    const Ref<PanelUINavigation> current = PanelUINavigation::current();
    const Ref<Button> button = object().component<Button>();
    if (!current || !current->contains(button) || !button->isUsable() || BackButton::hasActedInThisFrame()) return;
    if (const Ref<PanelMover> panel = object().componentAbove<PanelMover>(); panel && panel->onTheWayOut) return;
    // Set before suppression is tested, so BackButtonHandler ignores the key's release even where
    // the click is withheld.
    tookEscape = true;
    if (current->suppressBackNavigation) return;
    BackButton::markFrame();
    WidgetEvents::submit(&object());
}

}  // namespace game
