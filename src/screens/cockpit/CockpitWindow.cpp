#include "screens/cockpit/CockpitWindow.h"

#include <algorithm>
#include <utility>

#include "engine/core/World.h"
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
    const float scale = clamp01((room.x - room.y * leastAspect) / fullWidth);
    const float part = 1 - scale * fullWidth / room.x;
    if (std::exchange(shownPart_, part) == part) return;

    for (const Ref<WidgetRect>& console : consoles) {
        console->object().setLocalScale(Vector3::one * scale);
        console->setHeight(room.y / std::max(scale, 0.01f));
    }
    for (CameraViewportLimiter* limiter : World::current().findAll<CameraViewportLimiter>()) {
        std::erase(limiter->fullCameras, game->mainCamera);
        std::erase(limiter->uiAreaCameras, game->mainCamera);
    }
    game->mainCamera->viewport = {(1 - part) / 2, 0, part, 1};
    game->setCullPositions();
    post("CameraPositionWasChanged");
}

}  // namespace game
