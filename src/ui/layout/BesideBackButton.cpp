/*
 * Slides a widget aside while a back button is available, and shrinks it where it would then run
 * over the right rim. start() collects the buttons of the root canvas; update() moves the widget
 * each frame and then lets keepOffTheRim choose the scale from the new place.
 */
#include "ui/layout/BesideBackButton.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/WidgetRect.h"
#include "ui/menus/BackButton.h"

namespace game {

COMPONENT(BesideBackButton) {
    FIELD(step);
    FIELD(stepIfUpright);
}

void BesideBackButton::start() {
    canvas_ = Canvas::rootOf(object());
    // update() uses the canvas unchecked, so without one the component switches itself off.
    if (!canvas_) return setEnabled(false);
    for (BackButton* button : canvas_->object().componentsBelow<BackButton>(true))
        if (const auto place = button->object().component<WidgetRect>(); place && place->lowerAnchor == Vector2{0, 1})
            backButtons_.emplace_back(button);
}

void BesideBackButton::update() {
    constexpr float kStepTime = 0.2f;
    const bool isTaken = std::ranges::any_of(backButtons_, [](const auto& each) { return each->isAvailable(); });
    // Runs from 0 to 1 in 0.2 seconds and back at the same pace.
    aside_ = clamp01(aside_ + (isTaken ? 1 : -1) * Time::delta / kStepTime);
    const Vector2 screen = canvas_->rect().size();
    const Vector2 way = (Vector2{step, 0} + (screen.y > screen.x ? stepIfUpright : Vector2())) * aside_;
    WidgetRect& rect = *object().component<WidgetRect>();
    // Only the change since the last frame is added, so a position set from elsewhere is kept:
    // going from 54 to 108 adds 54.
    if (way != moved_) rect.position += way - std::exchange(moved_, way);
    keepOffTheRim(rect);
}

/// Beside a back button the console of a cockpit can be too narrow for it.
void BesideBackButton::keepOffTheRim(WidgetRect& rect) {
    const Ref<Camera> camera = Camera::main();
    if (!camera) return;
    constexpr float kRim = 5, kLeastScale = 0.65f;
    const float unit = rect.above()->object().worldScale().x;  // pixels
    const float length = rect.extraSize.x * unit;
    const float left = rect.worldCorners()[0].x, end = camera->viewport.x * Screen::size().x - kRim * unit;
    // Measured as if the widget had not stepped aside. One too long even for the corner keeps its
    // full size.
    const bool fitsInTheCorner = left - moved_.x * unit + length <= end;
    // With 300 pixels left for a length of 400 the scale is 0.75; with 200 it stops at 0.65.
    const float scale = fitsInTheCorner ? std::clamp((end - left) / length, kLeastScale, 1.0f) : 1;
    object().setLocalScale({scale, scale, 1});
}

}  // namespace game
