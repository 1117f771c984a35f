#include "screens/hud/KeepsClearOfPlane.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/draw/Camera.h"
#include "engine/interface/Canvas.h"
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
    constexpr float kFadeTime = 0.2f, kPatience = 2;  // seconds: it must not jump about while it is read
    CanvasGroup& group = *object().component<CanvasGroup>();
    group.alpha = std::min(group.alpha + Time::delta / kFadeTime, 1.0f);
    if (planeIsNear(false)) {
        lastNearBottom_ = Time::now;
        moveTo(true);
    } else if (planeIsNear(true) || Time::now > lastNearBottom_ + double(kPatience)) {
        moveTo(false);
    }
}

void KeepsClearOfPlane::moveTo(bool top) {
    if (std::exchange(isAtTop_, top) == top) return;
    WidgetRect& rect = *object().component<WidgetRect>();
    rect.lowerAnchor.y = rect.upperAnchor.y = top ? 1 : 0;
    rect.setAnchoredPosition({0, top ? -fromTop : fromBottom});
    object().component<CanvasGroup>()->alpha = 0;
}

bool KeepsClearOfPlane::planeIsNear(bool top) const {
    const Ref<GameController> game = GameController::instance();
    if (!game->player || !game->mainCamera) return false;
    const WidgetRect& rect = *object().component<WidgetRect>();
    WidgetRect& screen = Canvas::rootOf(object())->rect();  // its panel may still be on its way in
    const Vector3 pixel = game->mainCamera->worldToScreen(game->player->object().position());
    const Vector2 plane = screen.pointAt({pixel.x, pixel.y});
    const float middle = top ? screen.height() / 2 - fromTop : fromBottom - screen.height() / 2;
    return std::fabs(plane.x) < rect.width() / 2 + clearance &&
           std::fabs(plane.y - middle) < rect.height() / 2 + clearance;
}

}  // namespace game
