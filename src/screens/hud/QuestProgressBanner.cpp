/*
 * Fills a bar with the progress of the current goal. When its panel comes in it begins to observe
 * progress notifications, and when the panel goes out it stops; where the cockpit is visible it
 * calls off the move instead.
 */
#include "screens/hud/QuestProgressBanner.h"

#include "foundation/NotificationServer.h"
#include "gameflow/daily/ObjectiveController.h"
#include "gameflow/playlist/PlaylistController.h"
#include "screens/cockpit/Cockpit.h"

namespace game {

COMPONENT(QuestProgressBanner) {
    FIELD(thermometer);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

void QuestProgressBanner::panelWillMoveIn() {
    // The cockpit has a display of its own.
    if (*Cockpit::visible) return object().sendUp("cancelMoveIn");
    // Drops an observer left from an earlier move in, so that two moves in without one out between
    // them do not register it twice.
    panelWillMoveOut();
    NotificationServer::instance().addObserver(*this, "QuestProgressDidUpdateNotification",
                                               &QuestProgressBanner::updateHealthBar);
    thermometer->fillAmount = 0;
    updateHealthBar();
}

void QuestProgressBanner::panelWillMoveOut() {
    NotificationServer::instance().removeObserver(&object(), "QuestProgressDidUpdateNotification");
}

void QuestProgressBanner::updateHealthBar() { thermometer->fillAmount = progress(); }

float QuestProgressBanner::progress() {
    const ObjectiveController& goals = *ObjectiveController::instance();
    // An objective goes before the quest. Its fraction is clamped, so 1.2 fills the bar just as 1
    // does.
    return goals.currentObjective ? clamp01(goals.completedFraction()) : PlaylistController::instance()->questProgress;
}

}  // namespace game
