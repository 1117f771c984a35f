/*
 * Switches its object off on being enabled, unless the `showQAPanel` setting is true.
 */
#include "devtools/debug/TurnOffIfNotDebug.h"

#include "config/EnvironmentController.h"

namespace game {

COMPONENT(TurnOffIfNotDebug) {}

void TurnOffIfNotDebug::enabled() {
    if (!EnvironmentController::boolForKey("showQAPanel")) object().setActive(false);
}

}  // namespace game
