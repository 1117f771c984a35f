/*
 * Fits a canvas to its picture and connects it with cameras and widgets. pixels() gives the size
 * of the picture, scale() derives from it how many pixels a unit takes, and fit() turns both into
 * the size of the rectangle and the position, rotation and scale of the object. A changed setting
 * reaches the object when fit() runs again.
 */
#include "engine/interface/Canvas.h"

#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/interface/WidgetRect.h"
#include "engine/interface/Widgets.h"

namespace engine {

COMPONENT(Canvas) {
    FIELD(place);
    FIELD(camera);
    FIELD(distance);
    FIELD(order);
    FIELD(referenceSize);
    FIELD(matchHeight);
    FIELD(pixelsPerUnit);
}

Ref<Canvas> Canvas::rootOf(const SceneObject& object) {
    Ref<Canvas> root;
    for (const SceneObject* each = &object; each; each = each->parent())
        if (const Ref<Canvas> canvas = each->component<Canvas>()) root = canvas;
    return root;
}

WidgetRect& Canvas::rect() const {
    if (const Ref<WidgetRect> known = object().component<WidgetRect>()) return *known;
    return object().add<WidgetRect>();
}

Vector2 Canvas::pixels() const {
    if (place != CanvasPlace::camera || !camera) return Screen::size();
    const Rect picture = camera->pixelRect();
    return {picture.width, picture.height};
}

// For a reference of 800 by 600 and a picture of 1600 by 600, matchHeight 0 gives 2, 1 gives 1 and
// 0.5 about 1.41, before density divides it.
float Canvas::scale() const {
    if (place == CanvasPlace::world || referenceSize.x <= 0 || referenceSize.y <= 0) return 1;
    const Vector2 size = pixels();
    // Twice as wide and half as high cancel out: that is why the ratios are multiplied, not added.
    return std::pow(size.x / referenceSize.x, 1 - matchHeight) * std::pow(size.y / referenceSize.y, matchHeight) /
           density;
}

Vector2 Canvas::size() const { return place == CanvasPlace::world ? rect().size() : pixels() / scale(); }

void Canvas::fit() {
    if (place == CanvasPlace::world || (object().parent() && rootOf(*object().parent()))) return;
    const float unit = scale();
    const Vector2 picture = pixels();
    if (!(unit > 0)) return;  // a window without any height
    WidgetRect& own = rect();
    own.extraSize = picture / unit - lowerMargin - upperMargin;
    own.lowerAnchor = own.upperAnchor = {};
    own.pivot = {0.5f, 0.5f};

    // A picture 1000 wide with a unit of 2 and a lower margin of 50 leaves 450 units, or 900
    // pixels. Their middle is (1000 + 100) / 2 = 550, so they reach from 100 to 1000.
    const Vector2 centre = (picture + (lowerMargin - upperMargin) * unit) / 2;
    Vector3 middle{centre.x, centre.y, 0};
    Quaternion rotation;
    float size = unit * shrink;
    if (place == CanvasPlace::camera && camera) {
        const Vector3 low = camera->viewportToWorld({0.5f, 0, distance}),
                      high = camera->viewportToWorld({0.5f, 1, distance});
        middle = (low + high) / 2;
        rotation = camera->object().rotation();
        // The picture's height in the world over its height in pixels turns pixels into world
        // lengths: with 10 over 1000, a unit of 2 pixels becomes 0.02 large.
        size *= engine::distance(low, high) / picture.y;
    }
    // Each move makes all that is below work out its place again.
    if (object().position() != middle) object().setPosition(middle);
    if (object().rotation() != rotation) object().setRotation(rotation);
    if (const Vector3 scale{size, size, size}; object().localScale() != scale) object().setLocalScale(scale);
}

Ray Canvas::rayTo(Vector2 pixel) const {
    if (place == CanvasPlace::screen) return {{pixel.x, pixel.y, -1}, Vector3::forward};
    const Ref<Camera> through = camera ? camera : Camera::main();
    return through ? through->screenRay(pixel) : Ray{{}, {}};
}

Bounds Canvas::bounds() const {
    const auto corners = rect().worldCorners();
    Bounds box{corners[0], {}};
    for (const Vector3& corner : corners) box.include(corner);
    return box;
}

void Canvas::created() {
    // fit() returns early for a world or inner canvas, so the rectangle is made sure of here.
    rect();
    fit();
}

void Canvas::enabled() {
    Widgets::current().add(*this);
    // `place` must be the same when disabled() runs, or the two calls of the base do not pair up.
    if (place != CanvasPlace::screen) Renderer::enabled();
}

void Canvas::disabled() {
    Widgets::current().remove(*this);
    if (place != CanvasPlace::screen) Renderer::disabled();
}

void Canvas::paint(Painter& painter, const Camera& seenBy) {
    // With no camera set, such a canvas is painted for none.
    if (place == CanvasPlace::camera && camera != &seenBy) return;
    Widgets::current().arrange();
    Widgets::current().paint(painter, *this, &seenBy);
}

}  // namespace engine
