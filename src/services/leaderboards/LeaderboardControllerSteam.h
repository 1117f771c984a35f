#pragma once
#include <string>

#include "services/leaderboards/PlatformDependantLeaderboardController.h"

namespace game {

/// The desktop store has no screen for its leaderboards: the game shows them itself.
class LeaderboardControllerSteam : public PlatformDependantLeaderboardController {
public:
    bool usesInGameLeaderboard() const override { return true; }
    void bootstrap() override;
    void showLeaderboards() override;
    void setNewHighScore(int score) override;
    /// Sends the stored best score, whatever score it is given.
    void setNewHighBallScore(int) override;
    void loadAchievementProgress(AchievementsCallback callback) override;

    void authenticationDidComplete(bool success);
    void authenticationDidCompleteShowLeaderboard(bool success);

private:
    static void report(const std::string& boardID, int score);
    static std::string pilotKey();
};

}  // namespace game
