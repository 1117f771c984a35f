/*
 * Each frame casts a ray from the camera through the widget's middle and moves the object to where
 * that ray meets the object's own height.
 */
#include "screens/hud/BehindWidget.h"

#include "engine/draw/Camera.h"
#include "engine/interface/WidgetRect.h"

namespace game {

COMPONENT(BehindWidget) { FIELD(widget); }

void BehindWidget::update() {
    const Ref<Camera> camera = Camera::main();
    if (!camera || !widget) return;
    const auto corners = widget->worldCorners();
    const Vector3 middle = (corners[0] + corners[2]) / 2;
    const Ray ray = camera->screenRay({middle.x, middle.y});
    // A level ray gets -1 and, like a crossing behind the camera, leaves the object where it is.
    const float range = ray.direction.y == 0 ? -1 : (object().position().y - ray.origin.y) / ray.direction.y;
    if (range > 0) object().setPosition(ray.at(range));
}

}  // namespace game
