/*
 * Writes the best ball score into the label, at start and whenever updateScoreLabel() is called.
 */
#include "screens/scores/PlayerShareBallScoreUI.h"

#include "store/EconomyController.h"

namespace game {

COMPONENT(PlayerShareBallScoreUI) { FIELD(scoreLabel); }

void PlayerShareBallScoreUI::updateScoreLabel() {
    scoreLabel->text = std::to_string(EconomyController::playerTopBallScore());
}

}  // namespace game
