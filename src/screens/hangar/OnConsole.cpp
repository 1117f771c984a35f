#include "screens/hangar/OnConsole.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(OnConsole) {}

void OnConsole::update() {
    const Ref<Camera> camera = Camera::main();
    const Ref<Canvas> canvas = Canvas::rootOf(object());
    if (!camera || !canvas) return;
    WidgetRect& rect = *object().component<WidgetRect>();
    const float home = rect.position.x - moved_, screen = canvas->size().x / 2;
    const float window = screen * camera->viewport.width;
    const float rim = (screen - window) / 30;  // and a gap beside it, as wide as the console allows
    const bool liesAcross = std::fabs(home) + rect.width() / 2 + rim > window && window < screen;
    const float nextToRim = window + rim + rect.width() / 2, outermost = screen - rim - rect.width() / 2;
    moved_ = liesAcross ? std::copysign(std::min(nextToRim, outermost), home) - home : 0;
    rect.position.x = home + moved_;
}

}  // namespace game
