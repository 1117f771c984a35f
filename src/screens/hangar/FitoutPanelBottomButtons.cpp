/*
 * Prepares the bottom row when its panel is about to move in, starts the flight from the play
 * button and listens for the Escape key. Tickets and achievements hang on the same unlock, so each
 * button and its placeholder change places together.
 */
#include "screens/hangar/FitoutPanelBottomButtons.h"

#include "engine/input/Input.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/MovementTouchControl.h"
#include "player/PlayerController.h"
#include "screens/carousel/CarouselWidgets.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(FitoutPanelBottomButtons) {
    FIELD(ticketMachineButtonPlaceholder);
    FIELD(ticketMachineButton);
    FIELD(achievementsButtonPlaceholder);
    FIELD(achievementsButton);
    MESSAGE(panelWillMoveIn);
    MESSAGE(PlayButtonWasPressed);
}

void FitoutPanelBottomButtons::panelWillMoveIn() {
    const bool hasTickets = EconomyController::goldenTicketsUnlocked();
    showWidget(ticketMachineButton, hasTickets);
    showWidget(achievementsButton, hasTickets);
    showWidget(ticketMachineButtonPlaceholder, !hasTickets);
    showWidget(achievementsButtonPlaceholder, !hasTickets);
}

void FitoutPanelBottomButtons::PlayButtonWasPressed() {
    // Observers hear of the first input before the player's movement is started.
    post("FirstPlayerInputNotification");
    GameController::instance()->player->playerMovement->dailyMissionStart();
}

void FitoutPanelBottomButtons::update() {
    if (!Input::key(Key::Escape).wasPressed) return;
    const GameController& game = *GameController::instance();
    // Escape is passed on as an exit press only while the quit panel shows. The panel is looked up
    // first, so a layout without it ignores the key.
    if (game.interfacePanels->panelWithName("QuitPanel") && game.interfacePanels->panelIsShowing("QuitPanel"))
        game.menuController->exitButtonWasPressed();
}

}  // namespace game
