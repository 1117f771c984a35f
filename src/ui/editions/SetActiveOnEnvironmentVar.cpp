/*
 * Switches objects by a setting from EnvironmentController when their panel is about to move in.
 * The first component sets its object either way, the second can only hide it.
 */
#include "ui/editions/SetActiveOnEnvironmentVar.h"

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"

namespace game {

COMPONENT(SetActiveOnEnvironmentVar) {
    FIELD(key);
    FIELD(value);
    FIELD(valueIsBool);
    FIELD(activeWhenFalse);
    MESSAGE(panelWillMoveIn);
    HEARS_WHILE_HIDDEN();
}

COMPONENT(DisableUIOnStringForKey) {
    FIELD(key);
    MESSAGE(panelWillMoveIn);
}

void SetActiveOnEnvironmentVar::panelWillMoveIn() {
    const bool holds = valueIsBool ? EnvironmentController::boolForKey(key)
                                   : lowered(EnvironmentController::stringForKey(key)) == lowered(value);
    // The flag turns the result round: a setting that holds gives true != true, thus hidden, when
    // activeWhenFalse is set.
    object().setActive(holds != activeWhenFalse);
}

void DisableUIOnStringForKey::panelWillMoveIn() {
    if (EnvironmentController::boolForKey(key)) object().setActive(false);
}

}  // namespace game
