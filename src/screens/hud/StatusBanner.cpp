/*
 * Shows lines of text on one banner and a boss's name on another, each for a set time, as
 * notifications ask for them. Lines wait in lines_, which showLines works off from the front;
 * letHimPass gives the boss his time and then runs showLines for what has gathered. While boss_
 * holds, showStatus only adds to the queue and showNews does nothing.
 */
#include "screens/hud/StatusBanner.h"

#include <utility>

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
    FIELD(bossText);
    FIELD(bossBanner);
    FIELD(bossTimeToShow);
}

void StatusBanner::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "ShowStatusBannerNotification", &StatusBanner::showStatus);
    server.addObserver(*this, "ShowLocalizedStatusBannerNotification", &StatusBanner::showLocalizedStatus);
    server.addObserver(*this, "ShowNewsNotification", &StatusBanner::showNews);
    server.addObserver(*this, "BossWillComeNotification", &StatusBanner::announceBoss);
    server.addObserver(*this, "GameOverNotification", &StatusBanner::clear);
}

void StatusBanner::showLocalizedStatus(const std::string& key) {
    // Keys of one character or none are passed over without a lookup.
    if (key.size() > 1) showStatus(LocalizationController::stringForKey(key));
}

void StatusBanner::showStatus(const std::string& text) {
    if (text.empty() || !GameController::instance()->playerIsActive) return;
    if (boss_) return lines_.push_back(text);
    stopAll();  // each line has its full time
    // Without a boss a new line replaces the one on show instead of waiting behind it.
    lines_ = {text};
    run(showLines());
}

/// They can wait: whoever has them tells them again until they were read.
void StatusBanner::showNews(const std::string& text) {
    // News give way to a boss and to lines still on show, and are not put in the queue.
    if (boss_ || !lines_.empty() || !GameController::instance()->playerIsActive) return;
    showLine(text);
    afterPlay(*this, statusTimeToShow, [this] {
        firstBanner->movePanelOut();
        post("NewsWereReadNotification");
    });
}

void StatusBanner::showLine(const std::string& text) {
    myText->text = text;
    firstBanner->movePanelIn();
}

void StatusBanner::announceBoss(const std::string& name) {
    if (!GameController::instance()->playerIsActive) return;
    // lines_ is left as it is: a line cut short here is still its first entry, and showLines
    // begins it again after the boss. Lines that waited for an earlier boss stay too.
    stopAll();
    firstBanner->movePanelOut();
    bossText->text = name;
    bossBanner->movePanelIn();
    boss_ = run(letHimPass());
}

void StatusBanner::clear() {
    // Stopped before the lines are cleared: showLines erases the first line after its wait, and an
    // empty lines_ has none to erase.
    stopAll();
    lines_.clear();
    firstBanner->movePanelOut();
    bossBanner->movePanelOut();
}

Routine StatusBanner::letHimPass() {
    co_await secondsOfPlay(bossTimeToShow);
    bossBanner->movePanelOut();
    co_await showLines();
}

Routine StatusBanner::showLines() {
    while (!lines_.empty()) {
        // The front is read anew on each round, so a line added during the wait is shown too: with
        // A on show and B added, B follows once A has had its time.
        showLine(lines_.front());
        co_await secondsOfPlay(statusTimeToShow);
        lines_.erase(lines_.begin());
    }
    firstBanner->movePanelOut();
}

}  // namespace game
