/*
 * Three components that read KioMode when their panel is about to move in: one hides an object in
 * that mode, one hides its own outside it, and one makes images transparent. None of them undoes
 * its change later.
 */
#include "ui/editions/KioModeSwitches.h"

#include "config/ConfigurationController.h"
#include "engine/interface/Image.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(DisableInKioMode) {
    FIELD(nonSelfTarget);
    MESSAGE(panelWillMoveIn);
}

COMPONENT(EnableOnlyInKioMode) { MESSAGE(panelWillMoveIn); }
COMPONENT(InvisibleButtonInKioMode) { MESSAGE(panelWillMoveIn); }

void DisableInKioMode::panelWillMoveIn() {
    if (!ConfigurationController::KioMode()) return;
    ZDebug::LogPink("Disabling ", object().name, " for KIO mode");
    (nonSelfTarget ? *nonSelfTarget : object()).setActive(false);
}

void EnableOnlyInKioMode::panelWillMoveIn() {
    if (!ConfigurationController::KioMode()) object().setActive(false);
}

void InvisibleButtonInKioMode::panelWillMoveIn() {
    if (!ConfigurationController::KioMode()) return;
    // Only the colour changes and the objects stay active, so the button still works.
    for (Image* image : object().componentsBelow<Image>()) image->color = {0, 0, 0, 0};
}

}  // namespace game
