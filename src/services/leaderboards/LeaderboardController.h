#pragma once
#include "engine/core/PerRun.h"
#include "engine/services/GamesService.h"

namespace game {

/// The best scores of all players, as far as the store has such a service.
class LeaderboardController {
public:
    static LeaderboardController& instance() {
        static engine::PerRun<LeaderboardController> sharedInstance;
        return *sharedInstance;
    }

    void bootstrap() {}
    void setHighScore(int score) { highScore = score; }
    void setHighBallScore(int score) { highBallScore = score; }

    bool leaderboardsAreAvailable() const { return engine::gamesService().isSignedIn(); }
    void showLeaderboards() { engine::gamesService().showLeaderboards(); }

    int highScore = 0, highBallScore = 0;
};

}  // namespace game
