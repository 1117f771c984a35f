/*
 * Repeats a stroke by chaining: after the delay, drag moves the target from its local origin to
 * dragOffset, and the end of each tween calls drag again, until stopAll breaks the chain at the
 * panel's move-out.
 */
#include "screens/hud/FingerFakeDrag.h"

#include <algorithm>

#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(FingerFakeDrag) {
    FIELD(dragOffset);
    FIELD(time);
    FIELD(delay);
    FIELD(dragTarget);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelWillMoveOut);
}

void FingerFakeDrag::panelDidMoveIn() {
    stopAll();
    AnimationHelper::playAfterDelay(this, delay, [this] { drag(); });
}

void FingerFakeDrag::drag() {
    constexpr float kShortest = 0.01f;  // a stroke without any time would start the next for ever
    AnimationHelper::lerpMe(
        this, std::max(time, kShortest),
        [this](float part) { dragTarget->setLocalPosition(dragOffset * clamp01(part)); }, [this] { drag(); });
}

}  // namespace game
