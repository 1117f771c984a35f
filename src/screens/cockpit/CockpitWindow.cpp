/*
 * Fits two consoles and the flight's viewport into the canvas. `lateUpdate` works out the flight's
 * share of the width each frame, but touches consoles and camera only when that share has changed.
 */
#include "screens/cockpit/CockpitWindow.h"

#include <algorithm>
#include <utility>

#include "engine/draw/Camera.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "world/cameras/CameraViewportLimiter.h"

namespace game {

COMPONENT(CockpitWindow) {
    FIELD(consoles);
    FIELD(leastAspect);
}

void CockpitWindow::lateUpdate() {
    const Ref<GameController> game = GameController::instance();
    const Vector2 room = object().component<Canvas>()->size();
    if (!game->mainCamera || !(room.x > 0)) return;
    const float fullWidth = 2 * consoles.front()->width();
    // In a room of 1000 by 1000, with consoles of 250 each, the scale is (1000 - 600) / 500 = 0.8
    // and the flight keeps 0.6 of the width.
    const float scale = clamp01((room.x - room.y * leastAspect) / fullWidth);
    const float part = 1 - scale * fullWidth / room.x;
    if (std::exchange(shownPart_, part) == part) return;

    for (const Ref<WidgetRect>& console : consoles) {
        console->object().setLocalScale(Vector3::one * scale);
        // The scale shrinks the height too, so it is divided out; the floor prevents a division by
        // zero.
        console->setHeight(room.y / std::max(scale, 0.01f));
    }
    showFlight({(1 - part) / 2, 0, part, 1});
}

void CockpitWindow::giveBack() {
    // Zero matches no real share, so the next `lateUpdate` lays everything out again.
    shownPart_ = 0;
    showFlight({0, 0, 1, 1});
}

void CockpitWindow::showFlight(const Rect& part) {
    const Ref<GameController> game = GameController::instance();
    CameraViewportLimiter::framedByOthers = part.width < 1 ? game->mainCamera : nullptr;
    game->mainCamera->viewport = part;
    game->setCullPositions();
    post("CameraPositionWasChanged");
}

}  // namespace game
