/*
 * Copies the anchored position and extra size of another rectangle each frame, with an offset and
 * a padding added.
 */
#include "ui/layout/MatchRectTransform.h"

namespace game {

COMPONENT(MatchRectTransform) {
    FIELD(rectToMatch);
    FIELD(positionOffset);
    FIELD(padding);
}

void MatchRectTransform::update() {
    const Ref<WidgetRect> own = object().component<WidgetRect>();
    if (!own || !rectToMatch) return;
    const Vector2 place = rectToMatch->anchoredPosition();
    // One that really has zero for both is not followed either.
    if (place == Vector2() && rectToMatch->extraSize == Vector2()) return;  // it has not been laid out yet
    own->setAnchoredPosition(place + positionOffset);
    own->extraSize = rectToMatch->extraSize + padding;
}

}  // namespace game
