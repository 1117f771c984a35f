#pragma once
#include <optional>
#include <string>

#include "services/leaderboards/PlatformDependantLeaderboardController.h"

namespace game {

/// The leaderboards of the games service. A score that cannot be sent waits for the sign-in; a later one takes its
/// place.
class LeaderboardControllerAndroid : public PlatformDependantLeaderboardController {
public:
    bool leaderboardsAreAvailable() const override { return engine::gamesService().isSignedIn(); }
    void bootstrap() override;
    void showLeaderboards() override;
    void setNewHighScore(int score) override { report(scores_, score); }
    void setNewHighBallScore(int score) override { report(ballScores_, score); }
    void loadAchievementProgress(AchievementsCallback callback) override;

private:
    struct Board {
        const char* idSetting;
        const char* idName;
        const char* logName;
        std::optional<int> waiting = {};

        std::string id() const;
    };

    void authenticationDidComplete(bool success);
    void report(Board& board, int score);
    void loadScores();

    Board scores_{"googleLeaderboardID", "leaderboardID", "setNewHighScore"},
        ballScores_{"androidBallModeID", "androidBallModeID", "setNewBallHighScore"};
    bool playerIsAuthenticated = false;
};

}  // namespace game
