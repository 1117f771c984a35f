/*
 * Moves the widget's alpha each frame towards one of three goals: 0 when it goes with a plane that
 * is dead, faintest while it covers something, otherwise 1. What counts as covered is decided by
 * hidesSomething, which measures the plane and, if asked to, bullets with isNear.
 */
#include "screens/hud/FadesNearPlane.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/WidgetRect.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "player/bullets/Bullet.h"
#include "player/bullets/BulletController.h"

namespace game {

COMPONENT(FadesNearPlane) {
    FIELD(clearance);
    FIELD(faintest);
    FIELD(yieldsToBullets);
    FIELD(goesWithPlane);
}

void FadesNearPlane::update() {
    constexpr float kFadeTime = 0.2f;  // seconds
    const float step = Time::delta / kFadeTime;
    float& alpha = object().component<CanvasGroup>()->alpha;
    const bool isGone = goesWithPlane && GameController::instance()->player->isDead;
    // Holding the goal within one step of the present alpha makes the fade gradual: from 1 to 0.2
    // takes 0.16 seconds.
    alpha = std::clamp(isGone ? 0 : hidesSomething() ? faintest : 1.0f, alpha - step, alpha + step);
}

bool FadesNearPlane::hidesSomething() const {
    const Ref<GameController> game = GameController::instance();
    if (!game->playerIsActive || !game->player || !game->mainCamera) return false;
    if (isNear(game->player->object())) return true;
    const Ref<BulletController> bullets = yieldsToBullets ? BulletController::instance() : nullptr;
    return bullets && std::ranges::any_of(bullets->object().children(), [this](const SceneObject* each) {
               // Inactive children, and below those that exploded or that the player fired, do not
               // count.
               const Ref<Bullet> bullet = each->isActive() ? each->component<Bullet>() : nullptr;
               return bullet && !bullet->isExploded && bullet->firedBy != "player" && isNear(*each);
           });
}

bool FadesNearPlane::isNear(const SceneObject& flying) const {
    WidgetRect& widget = *object().component<WidgetRect>();
    const Vector3 pixel = GameController::instance()->mainCamera->worldToScreen(flying.position());
    const Vector2 place = widget.pointAt({pixel.x, pixel.y});
    const Rect rect = widget.rect();
    // The largest of the four signed distances is negative inside the rectangle. For a widget 100
    // by 40 about the origin, a point at (80, 0) gives -130, 30, -20 and -20, so it is 30 apart
    // and near with a clearance of 44.
    const float apart = std::max({rect.x - place.x, place.x - rect.right(), rect.y - place.y, place.y - rect.top()});
    return apart < clearance;
}

}  // namespace game
