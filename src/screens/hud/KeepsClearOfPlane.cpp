/*
 * Moves a widget between two places to keep it away from the plane. Each frame update tests the
 * plane against these places, moveTo switches and restarts the fade-in, and the position is set
 * afresh. Both the test and the layout get their place from placeOf, so they agree on where the
 * widget would stand.
 */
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
    // The first place has priority: with the plane near it the widget goes to the second, even if
    // the plane is near that as well. It returns when the plane nears only the second, or once the
    // first has been clear for 2 seconds.
    if (planeIsNear(false)) {
        lastNearFirst_ = Time::now;
        moveTo(true);
    } else if (planeIsNear(true) || Time::now > lastNearFirst_ + double(kPatience)) {
        moveTo(false);
    }
    const Place place = placeOf(isAtSecond_);  // the window may have another shape now
    WidgetRect& rect = *object().component<WidgetRect>();
    rect.lowerAnchor = rect.upperAnchor = place.anchor;
    rect.setAnchoredPosition(place.position);
}

void KeepsClearOfPlane::moveTo(bool second) {
    // Only a real change blanks the widget; the same call repeated every frame would otherwise
    // keep it invisible.
    if (std::exchange(isAtSecond_, second) != second) object().component<CanvasGroup>()->alpha = 0;
}

KeepsClearOfPlane::Place KeepsClearOfPlane::placeOf(bool second) const {
    constexpr float kMargin = 16;
    const float width = object().component<WidgetRect>()->width();
    // A widget 300 wide with a clearance of 40 needs a canvas of 2 * (16 + 300 + 40) = 712 to use
    // the two bottom corners. On a narrower one its places are the middle of the bottom and of the
    // top.
    const bool cornersAreFree = Canvas::rootOf(object())->rect().width() >= 2 * (kMargin + width + clearance);
    if (!cornersAreFree) return {{0.5f, second ? 1.0f : 0.0f}, {0, second ? -fromTop : fromBottom}};
    const float inwards = kMargin + width / 2;
    return {{second ? 1.0f : 0.0f, 0}, {second ? -inwards : inwards, fromBottom}};
}

bool KeepsClearOfPlane::planeIsNear(bool second) const {
    const Ref<GameController> game = GameController::instance();
    if (!game->player || !game->mainCamera) return false;
    const WidgetRect& rect = *object().component<WidgetRect>();
    WidgetRect& screen = Canvas::rootOf(object())->rect();  // its panel may still be on its way in
    const Vector3 pixel = game->mainCamera->worldToScreen(game->player->object().position());
    const Vector2 plane = screen.pointAt({pixel.x, pixel.y});
    const auto [anchor, position] = placeOf(second);
    // Turns anchor and offset into a distance from the canvas's middle, to compare with the plane:
    // at a width of 1000, anchor 1 and offset -166 give 500 - 166 = 334.
    const Vector2 middle{(anchor.x - 0.5f) * screen.width() + position.x,
                         (anchor.y - 0.5f) * screen.height() + position.y};
    return std::fabs(plane.x - middle.x) < rect.width() / 2 + clearance &&
           std::fabs(plane.y - middle.y) < rect.height() / 2 + clearance;
}

}  // namespace game
