#pragma once
#include "config/EnvironmentController.h"
#include "store/EconomyController.h"

namespace game {

struct AnalyticsIntegration {
    /// Whether this player's numbers are worth counting: cheats would spoil the averages.
    static bool filterAnalytics() {
        const int wallet = EconomyController::playerWallet();
        return !EnvironmentController::boolForKey("disableGameAnalytics") && wallet >= 0 && wallet <= 20000 &&
               EconomyController::playerScore() <= 8000;
    }
};

}  // namespace game
