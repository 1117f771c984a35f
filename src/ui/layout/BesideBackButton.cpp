#include "ui/layout/BesideBackButton.h"

#include <algorithm>

#include "engine/interface/Canvas.h"
#include "engine/interface/WidgetRect.h"
#include "ui/menus/BackButton.h"

namespace game {

COMPONENT(BesideBackButton) { FIELD(step); }

void BesideBackButton::start() {
    const Ref<Canvas> canvas = Canvas::rootOf(object());
    if (!canvas) return setEnabled(false);
    for (BackButton* button : canvas->object().componentsBelow<BackButton>(true))
        if (const auto place = button->object().component<WidgetRect>(); place && place->lowerAnchor == Vector2{0, 1})
            backButtons_.emplace_back(button);
}

void BesideBackButton::update() {
    constexpr float kStepTime = 0.2f;
    const bool isTaken = std::ranges::any_of(backButtons_, [](const auto& each) { return each->isAvailable(); });
    const float before = std::exchange(aside_, clamp01(aside_ + (isTaken ? 1 : -1) * Time::delta / kStepTime));
    if (aside_ != before) object().component<WidgetRect>()->position.x += (aside_ - before) * step;
}

}  // namespace game
