#include "screens/hud/KeepsClearOfPlane.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/WidgetRect.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(KeepsClearOfPlane) {
    FIELD(fromBottom);
    FIELD(fromTop);
    FIELD(clearance);
}

void KeepsClearOfPlane::update() {
    constexpr float kFadeTime = 0.2f;
    CanvasGroup& group = *object().component<CanvasGroup>();
    group.alpha = std::min(group.alpha + Time::delta / kFadeTime, 1.0f);
    if (!planeIsNear()) return;
    isAtTop_ = !isAtTop_;
    WidgetRect& rect = *object().component<WidgetRect>();
    rect.lowerAnchor.y = rect.upperAnchor.y = isAtTop_ ? 1 : 0;
    rect.setAnchoredPosition({0, isAtTop_ ? -fromTop : fromBottom});
    group.alpha = 0;
}

bool KeepsClearOfPlane::planeIsNear() const {
    const Ref<GameController> game = GameController::instance();
    if (!game->player || !game->mainCamera) return false;
    WidgetRect& rect = *object().component<WidgetRect>();
    const Vector3 pixel = game->mainCamera->worldToScreen(game->player->object().position());
    const Vector2 plane = rect.pointAt({pixel.x, pixel.y});
    return std::fabs(plane.x) < rect.width() / 2 + clearance && std::fabs(plane.y) < rect.height() / 2 + clearance;
}

}  // namespace game
