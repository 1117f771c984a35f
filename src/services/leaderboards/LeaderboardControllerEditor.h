#pragma once
#include "engine/core/Routine.h"
#include "services/leaderboards/PlatformDependantLeaderboardController.h"

namespace game {

/// Where the game is made: after a while there are some friends to beat.
class LeaderboardControllerEditor : public PlatformDependantLeaderboardController {
public:
    bool leaderboardsAreAvailable() const override { return true; }
    void bootstrap() override;
    /// The player store reports when the game's scene stands; a routine of the title's scene would not get that far.
    void setNewHighScore(int) override;

private:
    engine::Routine inventFriends();

    bool hasInvented_ = false;
};

}  // namespace game
