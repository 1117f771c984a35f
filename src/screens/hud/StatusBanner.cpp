#include "screens/hud/StatusBanner.h"

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "ui/language/LocalizationController.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(StatusBanner) {
    FIELD(myText);
    FIELD(firstBanner);
    FIELD(statusTimeToShow);
}

void StatusBanner::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "ShowStatusBannerNotification", &StatusBanner::showStatus);
    server.addObserver(*this, "ShowLocalizedStatusBannerNotification", &StatusBanner::showLocalizedStatus);
}

void StatusBanner::showLocalizedStatus(const std::string& key) {
    if (key.size() > 1) showStatus(LocalizationController::stringForKey(key));
}

void StatusBanner::showStatus(const std::string& text) {
    if (text.empty() || !GameController::instance()->playerIsActive) return;
    myText->text = text;
    firstBanner->movePanelIn();
    stopAll();  // each line of news has its full time
    afterPlay(*this, statusTimeToShow, [this] { firstBanner->movePanelOut(); });
}

}  // namespace game
