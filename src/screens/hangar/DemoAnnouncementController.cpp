#include "screens/hangar/DemoAnnouncementController.h"

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(DemoAnnouncementController) {}

void DemoAnnouncementController::bootstrap() {
    if (!GameController::instance()->isDemoBuild()) return DemoOFF();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "DemoAnnouncementControllerON", &DemoAnnouncementController::DemoON);
    server.addObserver(*this, "DemoAnnouncementControllerOFF", &DemoAnnouncementController::DemoOFF);
    DemoON();
}

}  // namespace game
