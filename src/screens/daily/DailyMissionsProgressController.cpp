/*
 * Shows the score of a daily mission as a filling bar. A notification makes it copy the mission,
 * objective, score and play state, and the panel's moves then work on that copy. Moving in
 * prepares the label and the starting dots, having moved in starts the fill, and the end of the
 * fill either brings up the banner or stores the score of a cumulative objective.
 */
#include "screens/daily/DailyMissionsProgressController.h"

#include <algorithm>
#include <utility>

#include "engine/interface/Label.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "services/sharing/ShareController.h"
#include "store/EconomyController.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(DailyMissionsProgressController) {
    BASE(DotBar);
    FIELD(unlockPointsLabel);
    FIELD(completedMissionBanner);
    MESSAGE(bootstrap);
}

COMPONENT(DailyMissionsProgressBanner) {
    FIELD(controller);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
}

void DailyMissionsProgressController::bootstrap() {
    NotificationServer::instance().addObserver(*this, "DailyMissionsProgressControllerGrabInfo",
                                               &DailyMissionsProgressController::grabObjective);
}

// Both controllers must exist when the notification comes. The mission or the objective may be
// null here, and barWillMoveIn then calls the panel back.
void DailyMissionsProgressController::grabObjective() {
    const ObjectiveController& goal = *ObjectiveController::instance();
    mission = DailyMissionController::instance()->currentDailyMission;
    objective = goal.currentObjective;
    progress = goal.objectiveCurrentScore;
    grabbedPlayState = goal.playState;
}

// Needs both mission and objective. The date and the name together keep the stored scores of
// different missions apart.
std::string DailyMissionsProgressController::progressKey() const {
    return "DailyMissionCumulativeScoreProgress" + mission->dateKey() + '-' + objective->name;
}

void DailyMissionsProgressController::barWillMoveIn() {
    // Nothing was noted, so there is nothing to fill, and the panel's move is cancelled before any
    // field is touched.
    if (!objective || !mission) return object().componentBelow<PanelMover>(true)->cancelMoveIn();
    stopAll();  // a fill that the player did not wait for
    completedMissionBanner->park();
    // Only a change of mission sets the starting points anew: the stored score if the objective is
    // cumulative, else 0. When the same mission is shown again, `currentPoints` stays as it is.
    if (std::exchange(shownMission_, mission) != mission)
        currentPoints = objective->cumulativeScore ? EconomyController::playerIntForKey(progressKey()) : 0;
    unlockPoints = objective->goalScore;
    unlockPointsLabel->text = objective->localizedName();
    if (currentPointsLabel) currentPointsLabel->text = labelText();
    AnimationHelper::playAfterDelay(this, 0.1f, [this] { paintDots(fractionOf(currentPoints, unlockPoints)); });
    ZDebug::Log("the current points are ", currentPoints, " and the progress is ", progress,
                " and the unlock points are ", unlockPoints);
}

void DailyMissionsProgressController::barDidMoveIn() {
    // Paints the starting state again without the delay, so that the fill does not depend on the
    // delayed painting having run.
    paintDots(fractionOf(currentPoints, unlockPoints));
    // A goal of 0 gives nothing to fill, and didFill is then not reached from here either.
    if (objective && mission && unlockPoints > 0) startMachine();
}

void DailyMissionsProgressController::startMachine() {
    post("BounceUIScore");
    // The target stops at the goal: with a goal of 50 and a score of 70 the bar goes to 50. The
    // equality test in didFill relies on this cap.
    fill(currentPoints, std::min(progress, unlockPoints), unlockPoints, progress, [this] { didFill(); });
}

void DailyMissionsProgressController::didFill() {
    if (const auto sharing = GameController::instance()->shareControllerInstance) sharing->shareFromHighScore = false;
    // A full bar is not enough, for a mission can reach its goal and still count as failed.
    if (currentPoints == unlockPoints && grabbedPlayState != ObjectivePlayState::Failed) {
        if (completedMissionBanner->object().parent()->isActive()) completedMissionBanner->movePanelIn();
    } else if (objective && objective->cumulativeScore) {
        // Keeps the noted score itself, not the capped one, as the starting point for when this
        // mission is next loaded.
        EconomyController::setPlayerIntForKey(progressKey(), progress);
    }
}

std::string DailyMissionsProgressController::labelText() const {
    // Counts down what is still lacking: 20 of 50 gives "30". It stays at "0" once the goal is
    // passed.
    return std::to_string(std::max(0, unlockPoints - currentPoints));
}

}  // namespace game
