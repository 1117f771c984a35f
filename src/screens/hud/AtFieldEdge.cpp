/*
 * Shifts a widget sideways by the gap between the screen's edge and the camera's viewport while
 * the player is active, and back otherwise. Only the difference from the shift already applied is
 * added to its position.
 */
#include "screens/hud/AtFieldEdge.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/interface/WidgetRect.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(AtFieldEdge) {}

void AtFieldEdge::update() {
    constexpr float kSpeed = 1500;  // units a second
    WidgetRect& rect = *object().component<WidgetRect>();
    const Ref<Camera> camera = Camera::main();
    float way = 0;
    // Under a parent 1000 wide, a viewport from 0.2 to 0.8 gives 200 on the left and -200 on the
    // right.
    if (camera && GameController::instance()->playerIsActive)
        way = rect.above()->width() * (rect.lowerAnchor.x < 0.5f ? camera->viewport.x : camera->viewport.right() - 1);
    const float step = kSpeed * Time::delta;
    way = std::clamp(way, moved_ - step, moved_ + step);
    rect.position.x += way - moved_;
    moved_ = way;
}

}  // namespace game
