#pragma once

namespace game {

/// The surprises among the daily rewards.
class DailyRewardMysteryController {
public:
    /// Who has come back often enough finds a secret pilot waiting.
    static void checkForYuley();
};

}  // namespace game
