/*
 * Signs the player in to the games service, reports scores to two boards and loads the rows of one
 * of them. Both kinds of score go through report, which sends at once when the player is signed in
 * and otherwise parks the score in the board's waiting slot. A successful sign-in empties the
 * slots through that same method and then loads the main board's scores.
 */
#include "services/leaderboards/LeaderboardControllerAndroid.h"

#include <utility>

#include "config/EnvironmentController.h"
#include "foundation/debug/ZDebug.h"

namespace game {

using engine::gamesService;

std::string LeaderboardControllerAndroid::Board::id() const { return EnvironmentController::stringForKey(idSetting); }

void LeaderboardControllerAndroid::bootstrap() {
    ZDebug::Log("[LEADERBOARD - Android] try to authenticate");
    gamesService().signIn([this](const std::string& error) { authenticationDidComplete(error.empty()); });
}

void LeaderboardControllerAndroid::authenticationDidComplete(bool success) {
    ZDebug::Log("[LEADERBOARD - Android] Authenticate: ", trueOrFalse(success));
    // Must be set before the loop, because report reads it and would otherwise park the scores
    // again.
    playerIsAuthenticated = success;
    if (!success) return;
    // The slot is emptied before the report, so a waiting 300 is not sent again at the next
    // sign-in, while a failed report can still put it back.
    for (Board* board : {&scores_, &ballScores_})
        if (const std::optional<int> score = std::exchange(board->waiting, std::nullopt)) report(*board, *score);
    loadScores();
}

void LeaderboardControllerAndroid::showLeaderboards() {
    if (leaderboardsAreAvailable()) gamesService().showLeaderboards();
}

void LeaderboardControllerAndroid::report(Board& board, int score) {
    ZDebug::Log("[LEADERBOARD - Android] Set new high score: ", score);
    ZDebug::Log("[LEADERBOARD - Android] ", board.idName, ": ", board.id());
    if (!playerIsAuthenticated) {
        ZDebug::Log("[LEADERBOARD - Android] Player is logged out, will wait till next time");
        board.waiting = score;
        return;
    }
    // The board is held by reference because the answer writes to it later; both boards are
    // members of this controller.
    gamesService().reportScore(board.id(), score, [&board, score](const std::string& error) {
        ZDebug::Log("[Leaderboard Android] ", board.logName, (error.empty() ? ": SUCCESS" : ": FAILED"));
        if (!error.empty()) board.waiting = score;
    });
}

void LeaderboardControllerAndroid::loadScores() {
    ZDebug::Log("[Leaderboard Android] try to load scores: ", scores_.id());
    gamesService().loadScores(scores_.id(), [this](const std::string& error, const auto& loaded) {
        ZDebug::Log("[LEADERBOARD - Android] loaded scores?", trueOrFalse(error.empty()));
        // Leaves before scoresDidLoad, so a failed load keeps the list that was loaded earlier.
        if (!error.empty()) return ZDebug::Log("[LEADERBOARD - Android]  No scores to load");
        ZDebug::Log("[LEADERBOARD - Android] Got ", loaded.size(), " scores");
        std::vector<FriendScore> scores;
        for (const auto& [player, score] : loaded) {
            ZDebug::Log("Load: ", player, " ", score);
            scores.push_back({player, score});
        }
        scoresDidLoad(std::move(scores));
    });
}

void LeaderboardControllerAndroid::loadAchievementProgress(AchievementsCallback callback) {
    gamesService().loadAchievements([callback = std::move(callback)](const std::string& error, const auto& loaded) {
        if (error.empty()) callback(loaded);
    });
}

}  // namespace game
