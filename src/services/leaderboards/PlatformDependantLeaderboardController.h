#pragma once
#include <functional>
#include <vector>

#include "engine/services/GamesService.h"
#include "services/leaderboards/FriendScore.h"

namespace game {

/// Base of the stores' leaderboards, and all that a store without any has. Each lasts as long as the game runs.
class PlatformDependantLeaderboardController {
public:
    using AchievementsCallback = std::function<void(const std::vector<engine::GamesService::Achievement>&)>;

    virtual ~PlatformDependantLeaderboardController() = default;

    /// The game's own screen shows the leaderboards, not the store's.
    virtual bool usesInGameLeaderboard() const { return false; }
    virtual bool leaderboardsAreAvailable() const { return false; }
    virtual void bootstrap() {}
    virtual void showLeaderboards() {}
    virtual void setNewHighScore(int) {}
    virtual void setNewHighBallScore(int) {}
    /// The callback is called only if the achievements come.
    virtual void loadAchievementProgress(AchievementsCallback) {}

    const std::vector<FriendScore>& loadedScores() const { return loadedScores_; }

protected:
    void scoresDidLoad(std::vector<FriendScore> scores);

private:
    std::vector<FriendScore> loadedScores_;
};

}  // namespace game
