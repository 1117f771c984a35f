#pragma once
#include <string>
#include <string_view>

namespace game {

/// What the player gets for coming back on one day.
struct DailyReward {
    int dayIndex = 0;  // how many rewards were claimed before
    int coinAmount = 0;
    bool isMystery = false;
    std::string mysteryID;  // what is won; "override_coins" gives the plain coins all the same

    int tweakedCoinAmount(std::string_view) const { return coinAmount; }
    /// From the second week on the coins are drawn: the same for everyone with the same seed.
    int coinAmountFromRange(std::string_view seed) const;
};

}  // namespace game
