#pragma once
#include <memory>
#include <vector>

#include "services/leaderboards/PlatformDependantLeaderboardController.h"

namespace game {

/// The best scores of all players, as far as the store has such a service. Before `bootstrap` it has none.
class LeaderboardController {
public:
    static LeaderboardController& instance();

    /// Chooses the store's service, once.
    void bootstrap();
    bool usingInGameLeaderboard() const { return platformLeaderboard->usesInGameLeaderboard(); }
    bool leaderboardsAreAvailable() const { return platformLeaderboard->leaderboardsAreAvailable(); }
    void showLeaderboards() { platformLeaderboard->showLeaderboards(); }

    void setHighScore(int score);
    void setHighBallScore(int score) { platformLeaderboard->setNewHighBallScore(score); }
    int playerHighScore() const { return highScore; }
    void loadAchievementProgress(PlatformDependantLeaderboardController::AchievementsCallback callback) {
        platformLeaderboard->loadAchievementProgress(std::move(callback));
    }
    /// The scores may come while the title shows, before anybody listens.
    const std::vector<FriendScore>& loadedScores() const { return platformLeaderboard->loadedScores(); }

    int highScore = 0;

private:
    std::shared_ptr<PlatformDependantLeaderboardController> platformLeaderboard = withoutService();
    bool hasBeenBootstrapped = false;

    static std::shared_ptr<PlatformDependantLeaderboardController> withoutService() {
        return std::make_shared<PlatformDependantLeaderboardController>();
    }
};

}  // namespace game
