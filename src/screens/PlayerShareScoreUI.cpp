/*
 * Keeps score labels in step with the player's scores. One class shows either the current or the
 * top score, the other the top ball score.
 */
#include "screens/PlayerShareScoreUI.h"

#include "foundation/NotificationServer.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(PlayerShareScoreUI) {
    FIELD(showsHighScore);
    FIELD(scoreLabel);
}

COMPONENT(PlayerShareBallScoreUI) { FIELD(scoreLabel); }

void PlayerShareScoreUI::start() {
    // The choice is made once, so showsHighScore must be set before start().
    NotificationServer::instance().addObserver(*this,
                                               showsHighScore ? "PlayerTopScoreDidChange" : "PlayerScoreDidChange",
                                               &PlayerShareScoreUI::updateScoreLabel);
    // Fills the label at once, before the first change is announced.
    updateScoreLabel();
}

void PlayerShareScoreUI::updateScoreLabel() {
    scoreLabel->text =
        std::to_string(showsHighScore ? EconomyController::playerTopScore() : EconomyController::playerScore());
}

void PlayerShareBallScoreUI::updateScoreLabel() {
    scoreLabel->text = std::to_string(EconomyController::playerTopBallScore());
}

}  // namespace game
