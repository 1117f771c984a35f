#include "screens/hangar/OnConsole.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/WidgetRect.h"
#include "screens/cockpit/Cockpit.h"

namespace game {

COMPONENT(OnConsole) {}

/// After a flight the consoles give way to its score, and to what the player opens from there.
static bool consolesAreSeen() {
    return *Cockpit::visible && Cockpit::instance()->view->component<CanvasGroup>()->alpha > 0;
}

void OnConsole::update() {
    const Ref<Camera> camera = Camera::main();
    const Ref<Canvas> canvas = Canvas::rootOf(object());
    if (!camera || !canvas) return;
    WidgetRect& rect = *object().component<WidgetRect>();
    // Where the screen was turned it has another place from now on.
    const float home = rect.position.x == place_ ? rect.position.x - moved_ : rect.position.x;
    const float screen = canvas->size().x / 2;
    const float window = screen * camera->viewport.width;
    const float rim = (screen - window) / 30;  // and a gap beside it, as wide as the console allows
    const bool liesAcross = std::fabs(home) + rect.width() / 2 + rim > window && window < screen && consolesAreSeen();
    const float nextToRim = window + rim + rect.width() / 2, outermost = screen - rim - rect.width() / 2;
    moved_ = liesAcross ? std::copysign(std::min(nextToRim, outermost), home) - home : 0;
    rect.position.x = place_ = home + moved_;
}

}  // namespace game
