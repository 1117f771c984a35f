/*
 * Translates between the games service's ranks and the game's leaderboard entries. Reports pack
 * four extra values into a list of strings, and entryOf unpacks them by position when rows come
 * back. The loading calls wrap their callback in asEntries, so callers get converted rows and a
 * success flag instead of an error text.
 */
#include "services/leaderboards/SteamController.h"

#include "config/EnvironmentController.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {
namespace {

using engine::GamesService;
using engine::gamesService;

LeaderboardEntry entryOf(const GamesService::Rank& row) {
    std::vector<std::string> details = row.details;
    // Rows may carry fewer than four details; padding a copy keeps the indexing below in range. A
    // row with two details gets empty texts for the check and the seconds, while numDetails still
    // says 2, since it counts the original list.
    details.resize(4);  // in the order in which they were reported
    return {.userID = row.player,
            .displayName = row.name,
            .pilotKey = details[0],
            .boostKey = details[1],
            .rank = row.rank,
            .score = row.score,
            .scorePilotHash = MathfExtensions::parseInt(details[2]),
            .numDetails = int(row.details.size()),
            .gameSeconds = MathfExtensions::parseInt(details[3]),
            .isCurrentPlayer = row.isSelf,
            .isFriend = row.isFriend};
}

GamesService::Ranks asEntries(SteamController::EntriesCallback callback) {
    // The callback is called on failure too, with false and whatever rows came, so callers must
    // look at the flag.
    return [callback = std::move(callback)](const std::string& error, const std::vector<GamesService::Rank>& rows) {
        std::vector<LeaderboardEntry> entries;
        for (const GamesService::Rank& row : rows) entries.push_back(entryOf(row));
        callback(entries, error.empty());
    };
}

}  // namespace

bool SteamController::instanceExists() {
    return EnvironmentController::marketplace() == EnvironmentMarketplace::steam && gamesService().isSignedIn();
}

std::string SteamController::highScoresBoardID() { return EnvironmentController::stringForKey("steamLeaderboardID"); }
std::string SteamController::ballScoresBoardID() { return EnvironmentController::stringForKey("steamBallModeID"); }

void SteamController::UpdateLeaderboardScore(const std::string& boardID, int score, const std::string& pilotKey,
                                             const std::string& boostKey, int check, int gameSeconds) {
    // The order is a contract with entryOf: pilot, boost, check, seconds. Changing one side alone
    // would mix up the fields.
    gamesService().reportRank(boardID, score, {pilotKey, boostKey, std::to_string(check), std::to_string(gameSeconds)});
}

void SteamController::GetLeaderboardEntries(const std::string& boardID, EntriesCallback callback, bool global,
                                            int start, int end) {
    // The service asks whether to keep to friends, the opposite of global, hence the negation.
    gamesService().loadRanks(boardID, !global, start, end, asEntries(std::move(callback)));
}

void SteamController::GetCurrentPlayerLeaderboardEntry(const std::string& boardID, EntriesCallback callback) {
    gamesService().loadOwnRank(boardID, asEntries(std::move(callback)));
}

void SteamController::LoadFriendScores(const std::string& boardID,
                                       std::function<void(const std::vector<FriendScore>&)> success) {
    constexpr int kMostFriends = 100;
    // The player's own row is left out, so if it is among the 100 ranks asked for, at most 99
    // friends remain. On failure success is not called, and the caller hears nothing.
    const auto take = [success = std::move(success)](const std::vector<LeaderboardEntry>& entries, bool loaded) {
        std::vector<FriendScore> scores;
        for (const LeaderboardEntry& entry : entries)
            if (!entry.isCurrentPlayer) scores.push_back({entry.displayName, entry.score});
        if (loaded) success(scores);
    };
    GetLeaderboardEntries(boardID, take, false, 1, kMostFriends);
}

}  // namespace game
