/*
 * Switches a list of objects on and off with the pause notifications. It listens only between
 * `enabled` and `disabled`, so `enabled` first asks the game for the present state.
 */
#include "screens/cockpit/ActivateOnPause.h"

#include "foundation/NotificationServer.h"
#include "foundation/extensions/ShowAll.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(ActivateOnPause) { FIELD(objectsToActivate); }

void ActivateOnPause::enabled() {
    const Ref<GameController> game = GameController::instance();
    // A pause that began earlier sends no new notification, so it is read here. Without a game the
    // objects are hidden.
    show(game && game->gameIsPaused);
    NotificationServer::instance().addObserver(&object(), "PauseGameNotification", [this] { show(true); });
    NotificationServer::instance().addObserver(&object(), "UnpauseGameNotification", [this] { show(false); });
}

void ActivateOnPause::disabled() {
    NotificationServer::instance().removeObserver(&object(), "PauseGameNotification");
    NotificationServer::instance().removeObserver(&object(), "UnpauseGameNotification");
}

void ActivateOnPause::show(bool shown) { showAll(objectsToActivate, shown); }

}  // namespace game
