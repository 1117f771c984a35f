/*
 * Runs the leaderboard controller against a recorded games service, one row for each setting of
 * store, switch and sign-in result, and compares the calls that reach the service. Scores set
 * before the sign-in is through are held back, and only the last is sent.
 */
#include "services/leaderboards/LeaderboardController.h"

#include "services/OnlineGame.h"

namespace game {

TEST(LeaderboardController, TheLastScoreWaitsForTheSignIn) {
    const struct {
        const char *store, *disabled, *error;
        std::vector<std::string> calls;
    } rows[] = {
        {"google", "no", "", {"signIn", "reportScore best 9", "loadScores best", "showLeaderboards"}},
        {"google", "no", "no account", {"signIn"}},
        {"google", "yes", "", {}},
        {"amazon", "no", "", {}},
    };
    for (const auto& row : rows) {
        TestScene scene;
        auto& service = record<RecordedGamesService>(Outside::current().gamesService);
        service.error = row.error;
        EnvironmentController::addEnvironmentVariables({{"marketplaceForLinking", row.store},
                                                        {"disableLeaderboardController", row.disabled},
                                                        {"googleLeaderboardID", "best"}});
        LeaderboardController& boards = LeaderboardController::instance();
        // The second call must not sign in again: the expected lists hold one signIn at most.
        boards.bootstrap();
        boards.bootstrap();
        // The 9 replaces the waiting 5, so one score is reported once the frames below let the
        // sign-in finish.
        boards.setHighScore(5);
        boards.setHighScore(9);
        scene.frames(3);
        boards.showLeaderboards();
        EXPECT_EQ(service.calls, row.calls);
        // A lone signIn means that it failed; more calls than that follow only a successful one.
        EXPECT_EQ(boards.leaderboardsAreAvailable(), row.calls.size() > 1);
    }
}

}  // namespace game
