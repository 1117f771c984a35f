/*
 * Lets the player choose between two uses of the fire button and shows the one in force.
 * ControllerSupportManager keeps the choice as fireIsReversed, where true stands for charging
 * missiles. defaultSelectable and SetDetails read it from there, and SelectNewMode writes it
 * there.
 */
#include "screens/options/FireModePanel.h"

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "gameflow/GameController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/language/LocalizationController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(FireModePanel) {
    FIELD(bulletsButton);
    FIELD(missilesButton);
    FIELD(bulletsIcon);
    FIELD(missilesIcon);
    FIELD(modeNameLabel);
    FIELD(description);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
    MESSAGE(SelectNewMode);
    MESSAGE(showFireModeOptions);
    MESSAGE(hideFireModeOptions);
}

Ref<Selectable> FireModePanel::defaultSelectable() {
    // The selection starts on the button of the mode in force.
    return ControllerSupportManager::instance()->fireIsReversed() ? missilesButton : bulletsButton;
}

void FireModePanel::panelWillMoveIn() {
    // panelWillMoveOut sets it back, so it is false already while the panel is still leaving.
    isShowing = true;
    SetDetails();
}

void FireModePanel::SetDetails() {
    const bool charges = ControllerSupportManager::instance()->fireIsReversed();
    modeNameLabel->text = LocalizationController::stringForKey(charges ? "MISSILES_HEADER" : "BULLETS_HEADER");
    description->text = LocalizationController::stringForKey(charges ? "BUTTON_CHARGES_MISSILES_MENU_ITEM"
                                                                     : "BUTTON_FIRES_MAIN_GUN_MENU_ITEM");
    // White marks the mode in force and black the other: when the button charges missiles, their
    // icon is white and the bullets' icon black.
    bulletsIcon->color = charges ? Color::black : Color::white;
    missilesIcon->color = charges ? Color::white : Color::black;
}

void FireModePanel::SelectNewMode(bool chargeMissiles) {
    ControllerSupportManager::instance()->SetFireButtonMode(chargeMissiles);
    // Only after the mode is set, because SetDetails asks the manager for it.
    SetDetails();
}

void FireModePanel::showFireModeOptions() { GameController::instance()->menuController->showFireModes(); }
void FireModePanel::hideFireModeOptions() { GameController::instance()->showOptionsMenu(); }

}  // namespace game
