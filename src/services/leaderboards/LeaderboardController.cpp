/*
 * Chooses the leaderboard service for the store and passes scores on to it. The controller starts
 * with a plain base service, which bootstrap replaces if the store has its own, so the pointer is
 * never null and calls need no check.
 */
#include "services/leaderboards/LeaderboardController.h"

#include <utility>

#include "config/EnvironmentController.h"
#include "engine/core/Component.h"
#include "engine/core/PerRun.h"
#include "engine/data/PlatformFacts.h"
#include "foundation/debug/ZDebug.h"
#include "services/leaderboards/LeaderboardControllerAndroid.h"
#include "services/leaderboards/LeaderboardControllerEditor.h"
#include "services/leaderboards/LeaderboardControllerSteam.h"

namespace game {
namespace {

/// None where the store has no leaderboards.
std::shared_ptr<PlatformDependantLeaderboardController> leaderboardsOfTheStore() {
    if (EnvironmentController::boolForKey("disableLeaderboardController")) return nullptr;
    ZDebug::Log("[LEADERBOARD] Bootstrapping ANDROID - ", EnvironmentController::stringForKey("marketplaceForLinking"));
    if (EnvironmentController::marketplace() == EnvironmentMarketplace::googlePlay)
        return std::make_shared<LeaderboardControllerAndroid>();
    if (EnvironmentController::marketplace() == EnvironmentMarketplace::steam) {
        ZDebug::Log("[LEADERBOARD] Bootstrapping STEAM");
        return std::make_shared<LeaderboardControllerSteam>();
    }
    // The base class serves here, so Amazon is not logged as unsupported.
    if (EnvironmentController::marketplace() == EnvironmentMarketplace::amazon)  // known, but without a service
        return std::make_shared<PlatformDependantLeaderboardController>();
    // Asked after the stores: an editor set to Google Play or Steam gets that store's service.
    if (platformFacts().editor) return std::make_shared<LeaderboardControllerEditor>();
    return nullptr;
}

}  // namespace

LeaderboardController& LeaderboardController::instance() {
    // By a pointer: each run is to begin with a service of its own.
    static PerRun<std::shared_ptr<LeaderboardController>> sharedInstance;
    // Created at the first call of each run.
    if (!*sharedInstance) sharedInstance = std::make_shared<LeaderboardController>();
    return **sharedInstance;
}

void LeaderboardController::bootstrap() {
    // Later calls do nothing, so the service is not exchanged once chosen.
    if (std::exchange(hasBeenBootstrapped, true)) return;
    ZDebug::Log("[LEADERBOARD] Bootstrapping");
    if (auto service = leaderboardsOfTheStore())
        platformLeaderboard = std::move(service);
    else
        ZDebug::Log("[LEADERBOARD] Bootstrapping UNKNOWN/UNSUPPORTED platform");
    // Runs for the base service too, when no other was found.
    platformLeaderboard->bootstrap();
}

void LeaderboardController::setHighScore(int score) {
    platformLeaderboard->setNewHighScore(score);
    // Holds the last score given, without comparing it to the one before.
    highScore = score;
}

}  // namespace game
