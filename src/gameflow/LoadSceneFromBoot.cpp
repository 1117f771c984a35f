/*
 * At the start this hides the title, bootstraps the build settings and the leaderboards and sets
 * the log level. It then hands over to a routine that brings the title in and loads the main
 * scene. The blueprintulator runs before the first setting is asked for.
 */
#include "gameflow/LoadSceneFromBoot.h"

#include "config/BuildTimeBlueprintulator.h"
#include "config/EnvironmentController.h"
#include "engine/data/Assets.h"
#include "foundation/debug/ZDebug.h"
#include "screens/hangar/LogoMover.h"
#include "services/leaderboards/LeaderboardController.h"

namespace game {

COMPONENT(LoadSceneFromBoot) {
    FIELD(logoMover);
    FIELD(blueprintulator);
}

void LoadSceneFromBoot::start() {
    if (logoMover) {
        logoMover->goToOffscreenStart();
        logoMover->hideBackdrop();
    }
    ZDebug::Log("[GAMECONTROL] loading build time args..");
    if (blueprintulator) blueprintulator->bootstrap();
    ZDebug::Log("[GAMECONTROL] starting leaderboards..");
    LeaderboardController::instance().bootstrap();
    // This comes after both bootstraps, so it does not govern what they log.
    ZDebug::SetLogLevel(EnvironmentController::boolForKey("verboseLogging") ? LogLevel::All : LogLevel::None);
    // The title comes in after 1.5 seconds in a store demo and after 3 otherwise, its backdrop a
    // quarter of a second later.
    run(LoadScene(EnvironmentController::boolForKey("isappstoredemo") ? 1.5f : 3, 0.25f));
}

Routine LoadSceneFromBoot::LoadScene(float logoDelay, float backdropDelay) {
    co_await seconds(logoDelay);
    if (logoMover) logoMover->moveIn(false);
    co_await seconds(backdropDelay);
    if (logoMover) logoMover->fadeInBackdrop();
    co_await endOfFrame();  // else this frame would show all panels, which are put away as the next one begins
    if (Assets::current().loadScene("main")) ZDebug::Log("[GAME FLOW] main scene loaded");
}

}  // namespace game
