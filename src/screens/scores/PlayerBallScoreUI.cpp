#include "screens/scores/PlayerBallScoreUI.h"

#include "foundation/NotificationServer.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(PlayerBallScoreUI) { BASE(GenericScoreUI); }

int PlayerBallScoreUI::score() const {
    return showsHighScore ? EconomyController::playerTopBallScore() : EconomyController::playerBallScore();
}

void PlayerBallScoreUI::setupObservers() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "PlayerBallScoreDidChange", &PlayerBallScoreUI::updateScoreLabel);
    if (!showsHighScore) return;
    server.addObserver(*this, "PlayerTopBallScoreDidChange", &PlayerBallScoreUI::showNewBest);
    server.addObserver(*this, "BallBeginGame", &PlayerBallScoreUI::resetHighScore);
}

void PlayerBallScoreUI::updateScoreLabel(const Value&) {
    if (showsHighScore)
        EconomyController::syncTopBallScore();  // which tells of a new best
    else
        showScore(std::to_string(score()), Color::white);
}

void PlayerBallScoreUI::showNewBest() {
    scoreLabel->text = std::to_string(score());
    showLabel(true);
}

void PlayerBallScoreUI::resetHighScore() {
    scoreLabel->text = "0";
    EconomyController::resetBallHighScore();
}

}  // namespace game
