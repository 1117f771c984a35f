/*
 * Hides the component's own object, or a chosen target, when a panel is about to move in and the
 * build is a demo. Neither component sets anything active, so in other builds the state from the
 * scene stands.
 */
#include "ui/editions/DisableUIOnDemo.h"

#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(DisableUIOnDemo) { MESSAGE(panelWillMoveIn); }

COMPONENT(DisableUISceneObjectOnDemo) {
    FIELD(target);
    MESSAGE(panelWillMoveIn);
}

void DisableUIOnDemo::panelWillMoveIn() {
    if (GameController::instance()->isDemoBuild()) object().setActive(false);
}

void DisableUISceneObjectOnDemo::panelWillMoveIn() {
    ZDebug::LogPink("panelWillMoveIn called on DisableUISceneObjectOnDemo");
    if (target && GameController::instance()->isDemoBuild()) target->setActive(false);
}

}  // namespace game
