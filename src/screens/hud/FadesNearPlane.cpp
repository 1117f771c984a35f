#include "screens/hud/FadesNearPlane.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/WidgetRect.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(FadesNearPlane) {
    FIELD(clearance);
    FIELD(faintest);
}

void FadesNearPlane::update() {
    constexpr float kFadeTime = 0.2f;  // seconds
    const float step = Time::delta / kFadeTime;
    float& alpha = object().component<CanvasGroup>()->alpha;
    alpha = std::clamp(planeIsNear() ? faintest : 1.0f, alpha - step, alpha + step);
}

bool FadesNearPlane::planeIsNear() const {
    const Ref<GameController> game = GameController::instance();
    if (!game->playerIsActive || !game->player || !game->mainCamera) return false;
    WidgetRect& widget = *object().component<WidgetRect>();
    const Vector3 pixel = game->mainCamera->worldToScreen(game->player->object().position());
    const Vector2 plane = widget.pointAt({pixel.x, pixel.y});
    const Rect rect = widget.rect();
    const float apart = std::max({rect.x - plane.x, plane.x - rect.right(), rect.y - plane.y, plane.y - rect.top()});
    return apart < clearance;
}

}  // namespace game
