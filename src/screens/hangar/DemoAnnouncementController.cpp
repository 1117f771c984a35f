/*
 * Switches its object on in demo builds and off in others. In a demo build it then follows two
 * notifications, which LogoMover posts when the title moves in and when its backdrop has faded
 * out.
 */
#include "screens/hangar/DemoAnnouncementController.h"

#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "ui/language/LocalizedUIDemoText.h"

namespace game {

COMPONENT(DemoAnnouncementController) { FIELD(text); }

void DemoAnnouncementController::bootstrap() {
    // Leaving before the observers are added keeps the object off for good in other builds, even
    // though LogoMover posts its notifications there too.
    if (!GameController::instance()->isDemoBuild()) return DemoOFF();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "DemoAnnouncementControllerON", &DemoAnnouncementController::DemoON);
    server.addObserver(*this, "DemoAnnouncementControllerOFF", &DemoAnnouncementController::DemoOFF);
    DemoON();
}

void DemoAnnouncementController::DemoON() {
    ZDebug::Log("DemoAnnouncementControllerON recieved");
    object().setActive(true);
}

void DemoAnnouncementController::DemoOFF() {
    ZDebug::Log("DemoAnnouncementControllerOFF recieved");
    object().setActive(false);
}

void DemoAnnouncementController::updateText() {
    if (text) text->updateText();
}

}  // namespace game
