// The pause.
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "world/sound/SoundController.h"

namespace game {

void MenuController::pauseGame() {
    // Without an active player there is no flight to pause, and neither the panels nor the volume
    // may change.
    if (!GameController::instance()->playerIsActive) return;
    post("PauseGameNotification");
    GameController::instance()->interfacePanels->withdrawPanelWithName("PauseButtonPanel");
    showPanelWithName("PausedGamePanel");
    SoundController::instance()->turnDownVolumeForAd();
}

void MenuController::unpauseGame() {
    showPanelWithName("ThreeTwoOneCountdown");
    // The delay of 4 keeps the pause button away while the countdown comes in.
    showPanelWithName("PauseButtonPanel", 4);
    hidePanelWithName("PausedGamePanel");
    SoundController::instance()->turnUpVolumeAfterAd();
}

void MenuController::endGameFromPause() {
    hidePanelWithName("PausedGamePanel");
    hidePanelWithName("Container");
    // Without these two the next run would be paused and mute.
    post("UnpauseGameNotification");
    SoundController::instance()->turnUpVolumeAfterAd();
    // The player hears of it last, once the pause has been lifted and the volume restored, so the
    // end of the run plays in a running game.
    GameController::instance()->player->object().send("makeYourPeace");
}

}  // namespace game
