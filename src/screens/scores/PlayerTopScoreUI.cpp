/*
 * Shows the player's best score and keeps it current by asking the leaderboard controller four
 * times a second.
 */
#include "screens/scores/PlayerTopScoreUI.h"

#include "foundation/NotificationServer.h"
#include "services/leaderboards/LeaderboardController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(PlayerTopScoreUI) { FIELD(prefixKey); }

void PlayerTopScoreUI::start() {
    myText = object().component<Label>();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "PlayerDidGetHighScoreNotification", &PlayerTopScoreUI::playerGotHighScore);
    server.addObserver(*this, "GameShouldClearNotification", &PlayerTopScoreUI::gameClearNotification);
    prefix = LocalizationController::stringForKey(prefixKey);
}

// Parking its panel ends the routine.
void PlayerTopScoreUI::enabled() {
    // Ending the earlier poll first keeps repeated enabling from leaving two loops at work on one
    // label.
    stopAll();
    run(poll());
}

Routine PlayerTopScoreUI::poll() {
    for (;;) {
        co_await seconds(0.25);
        destinationDisplayValue = LeaderboardController::instance().playerHighScore();
        incrementCurrentDisplay();
    }
}

// std::exchange stores the new value and hands back the old one, so the text is rebuilt only when
// they differ: 900 to 1200 writes, 1200 to 1200 does not.
void PlayerTopScoreUI::incrementCurrentDisplay() {
    if (std::exchange(currentDisplayValue, destinationDisplayValue) != destinationDisplayValue)
        myText->text = prefix + std::to_string(currentDisplayValue);
}

}  // namespace game
