#include "screens/cockpit/ActivateOnPause.h"

#include "foundation/NotificationServer.h"
#include "foundation/extensions/ShowAll.h"

namespace game {

COMPONENT(ActivateOnPause) { FIELD(objectsToActivate); }

void ActivateOnPause::enabled() {
    show(false);
    NotificationServer::instance().addObserver(&object(), "PauseGameNotification", [this] { show(true); });
    NotificationServer::instance().addObserver(&object(), "UnpauseGameNotification", [this] { show(false); });
}

void ActivateOnPause::disabled() {
    NotificationServer::instance().removeObserver(&object(), "PauseGameNotification");
    NotificationServer::instance().removeObserver(&object(), "UnpauseGameNotification");
}

void ActivateOnPause::show(bool shown) { showAll(objectsToActivate, shown); }

}  // namespace game
