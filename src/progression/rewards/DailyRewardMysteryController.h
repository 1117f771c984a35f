#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// The surprises among the daily rewards: pilots, presented by the coin machine.
class DailyRewardMysteryController : public Component {
public:
    std::string boostDropTable = "daily_free_boost_table";

    /// "pamba.unlock.ID" is that pilot. Any other id, and a pilot whom the player has, is a new one by chance.
    void unlockMystery(const std::string& mysteryID);
    /// Empty if it names none.
    static std::string pilotIn(const std::string& mysteryID);
    void unlockXmas2015Character();
    void unlockTargetCharacter(const std::string& target);
    void unlockNewCharacter();
    void unlockBoost();

    /// A player who has come back often enough finds a secret pilot waiting.
    static void checkForYuley();
};

}  // namespace game
