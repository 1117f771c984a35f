#pragma once
#include <string>

namespace game {

/// One row of a leaderboard. The texts come from other players' devices.
struct LeaderboardEntry {
    std::string userID, displayName;
    std::string pilotKey, boostKey;  // with which it was flown
    int rank = 0, score = 0;
    int scorePilotHash = 0;  // tells a score that was tampered with
    int numDetails = 0;
    int gameSeconds = 0;
    bool isCurrentPlayer = false, isFriend = false;
};

}  // namespace game
