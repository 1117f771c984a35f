/*
 * Each time the panel comes, the ornament takes a random scale, mirrored half the time, and the
 * place drawn on the visit before, then draws the next x.
 */
#include "ui/motion/SetUiToRandomPosition.h"

#include "engine/core/Random.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(SetUiToRandomPosition) { MESSAGE(panelWillMoveIn); }

void SetUiToRandomPosition::panelWillMoveIn() {
    WidgetRect& rect = *object().component<WidgetRect>();
    // The first visit keeps the designed place and scale, so that random scales do not multiply.
    if (!nextPosition_) {
        rect.settle();
        nextPosition_ = object().localPosition();
        firstScale_ = object().localScale();
    }
    const bool isMirrored = Random::value() < 0.5f;
    Vector3 scale = firstScale_ * Random::range(1.0f, 2.0f);
    if (isMirrored) scale.x = -scale.x;
    object().setLocalScale(scale);
    object().setLocalPosition(*nextPosition_);
    nextPosition_->x = Random::range(rect.lowerOffset().x, rect.upperOffset().x);
}

}  // namespace game
