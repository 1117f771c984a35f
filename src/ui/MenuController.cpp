/*
 * Passes requests for screens on instead of drawing them: the continue, high-score and good-score
 * requests call GameController at once, the mystery box banner does so after a delay, and the HUD
 * request posts a notification. GameController's instance must exist by the time these calls run.
 */
#include "ui/MenuController.h"

#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/ZDebug.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(MenuController) {
    FIELD(soundIsOffButton);
    FIELD(soundIsOnButton);
    FIELD(soundIsOffLabel);
    FIELD(soundIsOnLabel);
}

void MenuController::runFitOut() { NotificationServer::instance().postNotification("GameTouchInputWillMoveInNotification"); }
void MenuController::showContinue(bool) { GameController::instance()->gameOver(); }
void MenuController::showHighScore() { GameController::instance()->finalEndGamePanels(); }
void MenuController::showGoodScore() { GameController::instance()->finalEndGamePanels(); }
// Nothing is shown for the banner itself; the fit-out screen follows two seconds later.
void MenuController::showMysteryBoxBanner(bool) {
    AnimationHelper::playAfterDelay(this, 2, [] { GameController::instance()->showFitOutScreen(); });
}
void MenuController::showGameOverWithOffers() {}
void MenuController::showGameHUD(bool) { runFitOut(); }
void MenuController::showOptions() {}
void MenuController::showNoSaveSpaceFailPanel(float) {
    ZDebug::LogError("There is no space left on the device: the game cannot be saved.", &object());
}

}  // namespace game
