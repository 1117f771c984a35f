/*
 * Swaps the frame and the panel's own picture for the wide backdrop when a pause panel moves in,
 * and back when the countdown panel moves out or forceReset is called. The pending reset is shared
 * by all instances, so one panel can cancel what another has begun.
 */
#include "ui/display/WidescreenPausePanelController.h"

#include "devtools/debug/DebugSettings.h"
#include "engine/interface/RawImage.h"
#include "engine/interface/WidgetEvents.h"
#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(WidescreenPausePanelController) {
    FIELD_NAMING(widescreenBackdropPanelName, "panel");
    FIELD(frameToHide);
    FIELD(isCountdownPanel);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveOut);
    MESSAGE(forceReset);
}

void WidescreenPausePanelController::panelWillMoveIn() {
    if (isCountdownPanel) return;
    const bool isWide = DebugSettings::fullWidescreenIsOn();
    // A pause within half a second of the last countdown would otherwise have its frame switched
    // on again by the old routine.
    cancelReset();
    if (frameToHide) frameToHide->setEnabled(!isWide);
    if (const Ref<RawImage> own = object().component<RawImage>()) own->setEnabled(!isWide);
    if (isWide) GameController::instance()->showPanelWithName(widescreenBackdropPanelName);
}

void WidescreenPausePanelController::panelDidMoveOut() {
    // No widget keeps the focus once the panel has left.
    WidgetEvents::select(nullptr);
    if (isCountdownPanel) forceReset();
}

void WidescreenPausePanelController::forceReset() {
    const Ref<GameController> game = GameController::instance();
    if (!game || !game->hasBooted) return;  // all panels are parked at the start
    cancelReset();
    // Its own object is about to be hidden.
    resetRoutine = AnimationHelper::playAfterDelay(AnimationHelper::Instance(), 0.5f, [frame = frameToHide] {
        if (frame) frame->setEnabled(true);
    });
    game->hidePanelWithName(widescreenBackdropPanelName);
}

void WidescreenPausePanelController::cancelReset() { AnimationHelper::Instance()->stop(*resetRoutine); }

}  // namespace game
