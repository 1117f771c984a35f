#include "ui/display/WidescreenPausePanelController.h"

#include "devtools/debug/DebugSettings.h"
#include "engine/interface/RawImage.h"
#include "engine/interface/WidgetEvents.h"
#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(WidescreenPausePanelController) {
    FIELD(widescreenBackdropPanelName);
    FIELD(frameToHide);
    FIELD(isCountdownPanel);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveOut);
    MESSAGE(forceReset);
}

void WidescreenPausePanelController::panelWillMoveIn() {
    if (isCountdownPanel || !DebugSettings::fullWidescreenIsOn()) return;
    cancelReset();
    if (frameToHide) {
        if (!*oldFrameColor) oldFrameColor = frameToHide->color;
        frameToHide->color = Color::clear;
    }
    if (const Ref<RawImage> own = object().component<RawImage>()) own->color = Color::clear;
    GameController::instance()->showPanelWithName(widescreenBackdropPanelName);
}

void WidescreenPausePanelController::panelDidMoveOut() {
    WidgetEvents::select(nullptr);
    if (isCountdownPanel && DebugSettings::fullWidescreenIsOn()) forceReset();
}

void WidescreenPausePanelController::forceReset() {
    const Ref<GameController> game = GameController::instance();
    if (!game || !game->hasBooted) return;  // all panels are parked at the start
    cancelReset();
    // Its own object is about to be hidden.
    resetRoutine = AnimationHelper::playAfterDelay(AnimationHelper::Instance(), 0.5f, [frame = frameToHide] {
        if (frame && *oldFrameColor) frame->color = **oldFrameColor;
    });
    game->hidePanelWithName(widescreenBackdropPanelName);
}

void WidescreenPausePanelController::cancelReset() { AnimationHelper::Instance()->stop(*resetRoutine); }

}  // namespace game
