#include "ui/menus/BackButtonHandler.h"

#include "devtools/autoplay/AttractMode.h"
#include "engine/input/Input.h"
#include "engine/interface/WidgetEvents.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/DeviceIsTouched.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/menus/BackButton.h"
#include "ui/menus/ExitButton.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(BackButtonHandler) {
    FRAME_ORDER(10);  // after the buttons: a short press goes down and up in one frame
    MESSAGE(tapBesideCard);
}

void BackButtonHandler::update() {
    const Ref<GameController> game = GameController::instance();
    if (!game || !game->hasBooted) return;
    const bool escapes = Input::key(Key::Escape).wasReleased && !std::exchange(*ExitButton::tookEscape, false);
    if (heedLostController()) return;  // a press in the same frame also means to pause, not to go on
    if (!escapes && !ControllerSupportManager::instance()->PlayerActions->Menu.wasPressed) return;
    if (game->playerIsActive)
        pauseOrGoOn();
    else if (!backButtonInUI())
        backFromFitout();
}

bool BackButtonHandler::canPauseOrGoOn() const {
    const GameController& game = *GameController::instance();
    // The tutorial counts as a run while it still explains the controls; there is nothing to pause before take-off.
    return game.showCountdownOnAway && !game.interfacePanels->panelIsShowing("ThreeTwoOneCountdown");
}

void BackButtonHandler::pauseOrGoOn() {
    GameController& game = *GameController::instance();
    if (!canPauseOrGoOn()) return;
    if (game.gameIsPaused)
        game.menuController->unpauseGame();
    else
        game.menuController->pauseGame();
}

/// Once for each loss: whoever goes on from the pause knows what he does. The autoplayer needs no controller.
bool BackButtonHandler::heedLostController() {
    GameController& game = *GameController::instance();
    const bool isLost = ControllerSupportManager::instance()->hasLostController() && !AttractMode::started();
    knowsOfLoss_ = isLost && (knowsOfLoss_ || game.interfacePanels->panelIsShowing("PausedGamePanel"));
    const bool pauses = isLost && !knowsOfLoss_ && !game.gameIsPaused && canPauseOrGoOn();
    if (pauses) game.menuController->pauseGame();
    return pauses;
}

/// The last one that can be pressed is that of a dialog, rather than of the screen behind it.
Ref<BackButton> BackButtonHandler::frontButton() const {
    Ref<BackButton> front;
    for (BackButton* each : object().componentsBelow<BackButton>())
        if (each->isAvailable()) front = each;
    return front;
}

void BackButtonHandler::tapBesideCard() {
    const Ref<BackButton> front = frontButton();
    // Until the screen has arrived, the tap may have been meant for its card.
    if (front && !front->dontOverrideNav && front->panel() && front->panel()->panelIsIn)
        WidgetEvents::submit(&front->object());
}

bool BackButtonHandler::backButtonInUI() {
    if (BackButton::hasActedInThisFrame()) return false;
    const Ref<BackButton> front = frontButton();
    if (!front) return false;
    ZDebug::Log("Checking button: ", front->panelName());
    // A television's remote has the back key of a phone.
    if (!platformFacts().isMobile() && PanelUINavigation::active()) {
        ZDebug::Log("PanelUINavigation present; ignoring escape key back functionality");
        return false;
    }
    WidgetEvents::submit(&front->object());
    return true;
}

bool BackButtonHandler::backFromFitout() {
    GameController& game = *GameController::instance();
    const Ref<PanelMover> hangar = game.interfacePanels->panelWithName("FitoutMiddleButtons");
    if (!hangar || !hangar->panelIsIn || hangar->onTheWayOut || BackButton::hasActedInThisFrame()) return false;
    const Ref<PanelUINavigation> current = PanelUINavigation::current();
    if (current && &current->object() != &hangar->object()) return false;  // a question is open
    // Where there are controllers this is the start button, and nobody who presses that means to leave unasked.
    if (!deviceIsTouched()) {
        game.menuController->exitButtonWasPressed();
    } else {
        ZDebug::Log("FITOUT! EXIT");
        game.menuController->quitGame();
    }
    return true;
}

}  // namespace game
