/*
 * Keeps the scores a store has loaded and announces them; an empty list neither replaces the old
 * one nor posts anything.
 */
#include "services/leaderboards/PlatformDependantLeaderboardController.h"

#include "foundation/NotificationServer.h"

namespace game {

void PlatformDependantLeaderboardController::scoresDidLoad(std::vector<FriendScore> scores) {
    if (scores.empty()) return;
    loadedScores_ = std::move(scores);
    post("LeaderboardScoresDidLoadNotification", Value::of(loadedScores_));
}

}  // namespace game
