/*
 * Finds the scene's one status console and lets a command feed it. The shared word `systemStatus`
 * passes its first two arguments on as system and status, without going through `instance`.
 */
#include "devtools/debug/DebugStatusController.h"

#include "config/EnvironmentController.h"
#include "config/SharedCommands.h"
#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/core/World.h"

namespace game {

COMPONENT(DebugStatusController) { FIELD(maxLines); }

const SharedWord systemStatusWord("systemStatus",
                                  [](Command& line) { DebugStatusController::setStatusForSystem(line[1], line[2]); });

// The `developmentBuild` setting alone decides this, whether or not the scene has a console.
bool DebugStatusController::isFed() { return EnvironmentController::boolForKey("developmentBuild"); }

Ref<DebugStatusController> DebugStatusController::instance() {
    static PerRun<Ref<DebugStatusController>> sharedInstance;
    // Searches only while the stored reference is empty. A failed search is therefore repeated on
    // the next call, and logs its error again.
    if (!*sharedInstance) sharedInstance = findComponent<DebugStatusController>();
    if (!*sharedInstance)
        log::error(
            "Could not locate a DebugStatusController object. You have to have exactly one DebugStatusController in "
            "the scene.");
    return *sharedInstance;
}

}  // namespace game
