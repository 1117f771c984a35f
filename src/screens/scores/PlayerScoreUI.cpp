#include "screens/scores/PlayerScoreUI.h"

#include <algorithm>

#include "foundation/NotificationServer.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(PlayerScoreUI) { BASE(GenericScoreUI); }

int PlayerScoreUI::score() const {
    const int now = EconomyController::playerScore();
    // A new best score is told before it has taken the place of the old one.
    return showsHighScore ? std::max(now, EconomyController::playerTopScore()) : now;
}

void PlayerScoreUI::setupObservers() {
    GenericScoreUI::setupObservers();
    NotificationServer::instance().addObserver(
        *this, showsHighScore ? "PlayerTopScoreDidChange" : "PlayerScoreDidChange", &PlayerScoreUI::updateScoreLabel);
}

void PlayerScoreUI::updateScoreLabel(const Value&) {
    if (!showsHighScore) return showScore(std::to_string(score()), Color::white);
    scoreLabel->text = std::to_string(score());
    showLabel(score() > 10);
}

}  // namespace game
