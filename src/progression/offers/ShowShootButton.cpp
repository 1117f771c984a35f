/*
 * Points out the fire modes to players on PC whose input is not mouse or touch. The number of
 * showings is kept in the player's data: offerWasShown() raises it and decide() compares it with
 * maxTimesToShow, so the limit holds across runs.
 */
#include "progression/offers/ShowShootButton.h"

#include "config/EnvironmentController.h"
#include "gameflow/GameController.h"
#include "store/EconomyController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(ShowShootButton) {
    BASE(OfferPanel);
    FIELD(maxTimesToShow);
}

OfferPanelShowState ShowShootButton::decide() {
    const bool holdsAButton =
        EnvironmentController::isPCversion() && ControllerSupportManager::family() != InputType::MouseOrTouch;
    // Having used the fire modes ends the offer at once. With a limit of 3, counts 0 to 2 still
    // let it show.
    const bool knows = EconomyController::playerFlagForKey("HasUsedFireModes") ||
                       EconomyController::playerIntForKey("ShootButtonBannerShownTimes") >= maxTimesToShow;
    return holdsAButton && !knows ? needsToShow : doNotShow;
}

void ShowShootButton::offerWasShown() { EconomyController::incrementPlayerIntForKey("ShootButtonBannerShownTimes", 1); }

void ShowShootButton::offerButtonWasPressed() {
    MenuController& menus = *GameController::instance()->menuController;
    menus.visitedOptionsFromFitout = false;  // the way back leads through the options, and from there to the offers
    menus.showFireModes();
}

}  // namespace game
