/*
 * Shows the score of the ball in play or the best one, as showsHighScore decides. The first goes
 * through showScore() and so pulses and sends up differences; the second is written straight into
 * the label, with the words beside it visible only while the player is not active.
 */
#include "screens/scores/PlayerBallScoreUI.h"

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(PlayerBallScoreUI) {
    BASE(GenericScoreUI);
    FIELD(words);
}

int PlayerBallScoreUI::score() const {
    return showsHighScore ? EconomyController::playerTopBallScore() : EconomyController::playerBallScore();
}

void PlayerBallScoreUI::setupObservers() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "PlayerBallScoreDidChange", &PlayerBallScoreUI::updateScoreLabel);
    // The best score also listens to the current one above, because each refresh syncs it.
    if (!showsHighScore) return;
    for (const char* occasion : {"PlayerTopBallScoreDidChange", "FlightIsToldNotification"})
        server.addObserver(*this, occasion, &PlayerBallScoreUI::updateScoreLabel);
}

void PlayerBallScoreUI::updateScoreLabel(const Value&) {
    if (!showsHighScore) return showScore(std::to_string(score()), Color::white);
    EconomyController::syncTopBallScore();  // it grows with the ball in play
    scoreLabel->text = std::to_string(score());
    if (words) words->setActive(!GameController::instance()->playerIsActive);
}

}  // namespace game
