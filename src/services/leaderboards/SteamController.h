#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "services/leaderboards/LeaderboardEntry.h"
#include "services/leaderboards/PlatformDependantLeaderboardController.h"

namespace game {

/// The services of the desktop store. Answers never come inside the call that asked; without the store's client each
/// is a failure.
struct SteamController {
    using EntriesCallback = std::function<void(const std::vector<LeaderboardEntry>& entries, bool success)>;

    /// Whether the store's client runs and knows the player.
    static bool instanceExists();

    static std::string highScoresBoardID();
    static std::string ballScoresBoardID();
    static void UpdateLeaderboardScore(const std::string& boardID, int score, const std::string& pilotKey,
                                       const std::string& boostKey, int check, int gameSeconds);
    /// The ranks from `start` to `end`, among all players or among friends.
    static void GetLeaderboardEntries(const std::string& boardID, EntriesCallback callback, bool global, int start,
                                      int end);
    /// No entry for a player who has no score there.
    static void GetCurrentPlayerLeaderboardEntry(const std::string& boardID, EntriesCallback callback);
    static void LoadFriendScores(const std::string& boardID,
                                 std::function<void(const std::vector<FriendScore>&)> success);

    // Callers may ask for these as well, but this build has no use for them.
    static void EraseLeaderboardScore(const std::string& /*boardID*/) {}
    static std::optional<std::string> GetCloudSave() { return {}; }
    static void SaveToCloud(const std::string&) {}
    static void DeleteCloudSave() {}
    static void SetStat(const std::string& /*id*/, double /*value*/) {}
    static void UnlockAchievement(const std::string& /*id*/) {}
    static void ResetAchievements() {}
    static void GetAchievementProgress(PlatformDependantLeaderboardController::AchievementsCallback) {}
    static std::string GetCurrentPlayerName() { return "STEAMWORKS NOT PRESENT"; }
    static std::uint64_t GetCurrentPlayerID() { return 0; }
};

}  // namespace game
