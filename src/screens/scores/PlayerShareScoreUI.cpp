#include "screens/scores/PlayerShareScoreUI.h"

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
    scoreLabel->text =
        std::to_string(showsHighScore ? EconomyController::playerTopScore() : EconomyController::playerScore());
}

}  // namespace game
