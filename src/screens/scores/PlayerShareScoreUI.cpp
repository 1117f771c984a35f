#include "screens/scores/PlayerShareScoreUI.h"

#include <algorithm>

#include "foundation/NotificationServer.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(PlayerShareScoreUI) {
    FIELD(showsHighScore);
    FIELD(scoreLabel);
}

void PlayerShareScoreUI::start() {
    NotificationServer::instance().addObserver(*this,
                                               showsHighScore ? "PlayerTopScoreDidChange" : "PlayerScoreDidChange",
                                               &PlayerShareScoreUI::updateScoreLabel);
    updateScoreLabel();
}

void PlayerShareScoreUI::updateScoreLabel() {
    const int score = EconomyController::playerScore();
    // A new best score is told before it has taken the place of the old one.
    scoreLabel->text = std::to_string(showsHighScore ? std::max(score, EconomyController::playerTopScore()) : score);
}

}  // namespace game
