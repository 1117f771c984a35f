/*
 * Finds the highest free place at or below the widget's own each frame, then moves towards it at a
 * limited speed. All tops and heights are in units with y upwards, and moved_ holds how far down
 * the widget is now.
 */
#include "ui/layout/StacksBelow.h"

#include <algorithm>
#include <utility>

#include "ui/layout/PlaceOnScreen.h"

namespace game {

COMPONENT(StacksBelow) {
    FIELD(others);
    FIELD(gap);
}

void StacksBelow::update() {
    constexpr float kSpeed = 600;  // units a second
    WidgetRect& rect = *object().component<WidgetRect>();
    const float unit = rect.above()->object().worldScale().y;  // pixels
    const auto placeOf = [unit](WidgetRect& widget) {
        const Rect place = placeOnScreen(widget);
        return Rect{place.x / unit, place.y / unit, place.width / unit, place.height / unit};
    };
    const Rect own = placeOf(rect);
    // Where the top would be had it never moved.
    const float wished = own.top() + moved_;
    float top = wished;
    for (const Ref<WidgetRect>& other : others) {
        if (!other || !other->object().isActive()) continue;
        const Rect taken = placeOf(*other);
        if (taken.x >= own.right() || own.x >= taken.right()) continue;
        // Tested against the top as lowered so far, which is why the order of the others matters.
        const bool isInTheWay = taken.y < top + gap && top - own.height < taken.top() + gap;
        // On its way back up it does not go through one that lies between.
        const bool isPassed = !hasJustCome_ && own.top() <= taken.y && taken.y < top;
        if (isInTheWay || isPassed) top = taken.y - gap;
    }
    const float step = kSpeed * Time::delta, wanted = wished - top;
    // Wished 500 and top 442 make 58 to go; at 0.02 seconds a frame that is 12 a step, so five
    // frames.
    const float way = std::exchange(hasJustCome_, false) ? wanted : std::clamp(wanted, moved_ - step, moved_ + step);
    if (way == moved_) return;
    rect.position.y += moved_ - way;
    moved_ = way;
}

}  // namespace game
