/*
 * Counts a point a second while a ball game runs, and ends the game when the ball touches this
 * body. The count is one routine, started by the begin and unpause notifications and ended by the
 * stop and pause ones. The flag keepUpdatingBall tells a paused game, which may go on, from a
 * finished one, which may not.
 */
#include "gameflow/ball/BouncingBallCatcher.h"

#include "engine/physics/Collider2D.h"
#include "foundation/NotificationServer.h"
#include "gameflow/ball/BouncingBallController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(BouncingBallCatcher) {}

void BouncingBallCatcher::created() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "BallBeginGame", &BouncingBallCatcher::beginGame);
    server.addObserver(*this, "BallStopGame", &BouncingBallCatcher::stopGame);
    server.addObserver(*this, "BallPauseGame", &BouncingBallCatcher::pauseGame);
    server.addObserver(*this, "BallUnpauseGame", &BouncingBallCatcher::UnpauseGame);
    server.addObserver(*this, "EndBallGame", &BouncingBallCatcher::removeObservers);
}

void BouncingBallCatcher::removeObservers() {
    for (const char* each : {"BallBeginGame", "BallStopGame", "BallPauseGame", "BallUnpauseGame", "EndBallGame"})
        NotificationServer::instance().removeObserver(&object(), each);
}

void BouncingBallCatcher::beginGame() {
    keepUpdatingBall = true;
    UnpauseGame();
}

void BouncingBallCatcher::UnpauseGame() {
    // Ends a count that still runs: without this a second begin or unpause would leave two
    // routines, and two points a second.
    stopAll();
    if (keepUpdatingBall) run(increaseScore());
}

Routine BouncingBallCatcher::increaseScore() {
    for (;;) {
        co_await seconds(1);
        EconomyController::incrementCurrentBallScore(1);
    }
}

void BouncingBallCatcher::stopGame() {
    keepUpdatingBall = false;
    stopAll();
    // The sync must come before the next line sets the current score to 0.
    EconomyController::syncTopBallScore();
    EconomyController::setCurrentBallScore(0);
}

void BouncingBallCatcher::contactBegan2D(Collider2D& other) {
    // The flag also drops further contacts of the same fall: after a drop in a mission it stays
    // false until the next begin.
    if (other.object().tag != "BallBall" || !keepUpdatingBall) return;
    post(BouncingBallController::BALL_DROPPED_NOTIFICATION);
    stopGame();
    // With an objective the game stays stopped after a drop. Without one the ball is sent back and
    // the count begins anew at 0.
    if (ObjectiveController::instance()->currentObjective) return;
    post("BallRestartGame");
    beginGame();
}

}  // namespace game
