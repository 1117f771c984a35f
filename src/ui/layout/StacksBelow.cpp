#include "ui/layout/StacksBelow.h"

#include <algorithm>
#include <utility>

namespace game {

COMPONENT(StacksBelow) {
    FIELD(others);
    FIELD(gap);
}

void StacksBelow::update() {
    constexpr float kSpeed = 600;  // units a second
    WidgetRect& rect = *object().component<WidgetRect>();
    const auto placeOf = [&](WidgetRect& widget) {
        const auto corners = widget.worldCorners();
        const Vector3 lower = rect.above()->object().toLocal(corners[0]);
        const Vector3 upper = rect.above()->object().toLocal(corners[2]);
        return Rect{lower.x, lower.y, upper.x - lower.x, upper.y - lower.y};
    };
    const Rect own = placeOf(rect);
    const float wished = own.top() + moved_;
    float top = wished;
    for (const Ref<WidgetRect>& other : others) {
        if (!other || !other->object().isActive()) continue;
        const Rect taken = placeOf(*other);
        const bool isInTheWay = taken.x < own.right() && own.x < taken.right() &&  //
                                taken.y < top + gap && top - own.height < taken.top() + gap;
        if (isInTheWay) top = taken.y - gap;
    }
    const float step = kSpeed * Time::delta, wanted = wished - top;
    const float way = std::exchange(hasJustCome_, false) ? wanted : std::clamp(wanted, moved_ - step, moved_ + step);
    if (way == moved_) return;
    rect.position.y += moved_ - way;
    moved_ = way;
}

}  // namespace game
