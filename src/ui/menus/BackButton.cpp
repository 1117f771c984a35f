/*
 * Turns the cancel press of a controller into a click on the button below this component. The
 * panel's messages that it moves in or out switch the button on and off, and update goes through
 * its checks each frame before it submits the click. The frame mark is shared by the back buttons
 * and set before the click, so a second one that updates later in the frame finds it and stays
 * still.
 */
#include "ui/menus/BackButton.h"

#include "engine/interface/Button.h"
#include "engine/interface/WidgetEvents.h"
#include "foundation/debug/ZDebug.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(BackButton) {
    FIELD(dontOverrideNav);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
    HEARS_WHILE_HIDDEN();  // a screen may show it later
}

// The flag is set whether or not a panel is found, so a button without one warns once.
Ref<PanelMover> BackButton::panel() {
    if (std::exchange(lookedForPanel, true)) return _panel;
    _panel = object().componentAbove<PanelMover>();
    if (!_panel) ZDebug::LogWarning("Back button has no panel!!", &object());
    return _panel;
}

Ref<Button> BackButton::button() {
    if (!_button) _button = object().componentBelow<Button>(true);
    return _button;
}

std::string BackButton::panelName() { return panel() ? panel()->object().name : "NO PANEL"; }

void BackButton::panelWillMoveIn() {
    buttonAvailable = true;
    if (!isActive()) return;
    AnimationHelper::playOnNextFrame(this, [] {
        if (const Ref<PanelUINavigation> current = PanelUINavigation::current()) current->refreshNavigation();
    });
}

void BackButton::update() {
    if (!buttonAvailable || hasActedInThisFrame() || !button() || !button()->isUsable()) return;
    if (!ControllerSupportManager::instance()->PlayerActions->UICancel.wasPressed) return;
    const Ref<PanelUINavigation> current = PanelUINavigation::current();
    if (current) {
        const Ref<BackButton> own = current->internalBackButton();
        if (!current->canNavigateBack() || (own && own != this && own->object().isActive())) return;
    }
    ZDebug::Log("Back button invoked by controller. Panel nav: ", (current ? current->object().name : "none"));
    markFrame();
    WidgetEvents::submit(&button()->object());
}

}  // namespace game
