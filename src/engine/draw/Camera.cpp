/*
 * Turns the pose of an object and the settings of a lens into the conversions between world,
 * viewport and screen. Viewport places are the hub: world and screen places are each converted to
 * and from them, and rays and regions are built on top. The size of the view comes from
 * `halfHeightAt` throughout, so the drawn picture and the conversions agree. Being enabled or
 * disabled enters the camera in the current Drawing or takes it out.
 */
#include "engine/draw/Camera.h"

#include "engine/draw/Drawing.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"
#include "engine/draw/models/Material.h"

namespace engine {

COMPONENT(Camera) {
    FIELD(fieldOfView);
    FIELD(leastAspect);
    FIELD(orthographic);
    FIELD(orthographicSize);
    FIELD(nearPlane);
    FIELD(farPlane);
    FIELD(sight);
    FIELD(viewport);
    FIELD(depth);
    FIELD(clearing);
    FIELD(background);
    FIELD(horizon);
    FIELD(layers);
    FIELD(aspect);
    FIELD(target);
    FIELD(usualMaterial);
    FIELD(isMain);
}

Ref<Camera> Camera::main() {
    for (Camera* camera : Drawing::current().cameras())
        if (camera->isMain) return camera;
    return nullptr;
}

void Camera::enabled() { Drawing::current().add(*this); }
void Camera::disabled() { Drawing::current().remove(*this); }
void Camera::render() { Drawing::current().render(*this); }

// A viewport of {0.5, 0, 0.5, 1} on a screen of 1280 by 720 gives {640, 0, 640, 720}.
Rect Camera::pixelRect() const {
    const Vector2 size = target ? Vector2{float(target->width()), float(target->height())} : Screen::size();
    return {viewport.x * size.x, viewport.y * size.y, viewport.width * size.x, viewport.height * size.y};
}

void Camera::setPixelRect(const Rect& pixels) {
    // With the full viewport `pixelRect` answers with the whole target, which is what the
    // fractions are taken of.
    viewport = {0, 0, 1, 1};
    const Rect whole = pixelRect();
    viewport = {pixels.x / whole.width, pixels.y / whole.height, pixels.width / whole.width,
                pixels.height / whole.height};
}

float Camera::aspectRatio() const {
    if (aspect > 0) return aspect;
    const Rect pixels = pixelRect();
    // An empty area counts as square, because `halfHeightAt` divides by this.
    return pixels.width > 0 && pixels.height > 0 ? pixels.width / pixels.height : 1;
}

// The angle is worked back from the half height at distance 1, so that the widening for
// `leastAspect` is in it. The scale of the object is left out and does not distort the view.
Matrix4 Camera::viewProjection() const {
    const Matrix4 projection = orthographic ? Matrix4::orthographic(halfHeightAt(1), aspectRatio(), nearPlane, farPlane)
                                            : Matrix4::perspective(2 * std::atan(halfHeightAt(1)) / kRadians,
                                                                   aspectRatio(), nearPlane, farPlane);
    return projection * Matrix4::pose(object().position(), object().rotation(), Vector3::one).inverse();
}

float Camera::halfHeightAt(float distance) const {
    const float height = orthographic ? orthographicSize : std::tan(fieldOfView * 0.5f * kRadians) * distance;
    return height * std::max(1.0f, leastAspect / aspectRatio());
}

Vector2 Camera::halfViewAt(float distance) const {
    const float height = halfHeightAt(distance);
    return {height * aspectRatio(), height};
}

// A point a quarter of the view's width right of the middle gets x = 0.75. Behind a perspective
// camera z is negative and so is the half view, which mirrors x and y about the middle: look at z
// before using them. At distance 0 that view has no size, and the middle is the answer.
Vector3 Camera::worldToViewport(const Vector3& point) const {
    const Vector3 local = object().rotation().inverse() * (point - object().position());
    const Vector2 half = halfViewAt(local.z);
    const auto fraction = [](float place, float half) { return 0.5f + (half == 0 ? 0 : 0.5f * place / half); };
    return {fraction(local.x, half.x), fraction(local.y, half.y), local.z};
}

Vector3 Camera::viewportToWorld(const Vector3& point) const {
    const Vector2 half = halfViewAt(point.z);
    return object().position() +
           object().rotation() * Vector3{(2 * point.x - 1) * half.x, (2 * point.y - 1) * half.y, point.z};
}

Vector3 Camera::viewportToScreen(const Vector3& point) const {
    const Rect pixels = pixelRect();
    return {pixels.x + point.x * pixels.width, pixels.y + point.y * pixels.height, point.z};
}

Vector3 Camera::screenToViewport(const Vector3& point) const {
    const Rect pixels = pixelRect();
    const auto fraction = [](float place, float size) { return size == 0 ? 0 : place / size; };
    return {fraction(point.x - pixels.x, pixels.width), fraction(point.y - pixels.y, pixels.height), point.z};
}

// Each side starts at one corner and runs along the edge to the next, from the lower left by way
// of the lower right. Its plane holds that edge and the line of sight through the corner, and the
// cross product of the two is its normal. At distance 0 the corners of a perspective view all fall
// on the camera's position, where its sides meet; the lines of sight of an orthographic one are
// parallel.
ViewRegion Camera::region(const Rect& part) const {
    const Vector2 corners[] = {
        {part.x, part.y}, {part.right(), part.y}, {part.right(), part.top()}, {part.x, part.top()}};
    const Vector3 edges[] = {object().right(), object().up(), -object().right(), -object().up()};
    const Vector2 half = halfViewAt(1);
    ViewRegion region;
    for (int side = 0; side < 4; ++side) {
        const auto [x, y] = corners[side];
        const Vector3 aside = orthographic ? Vector3() : Vector3{(2 * x - 1) * half.x, (2 * y - 1) * half.y, 0};
        const Vector3 away = object().rotation() * (Vector3::forward + aside);
        region.setSide(side, viewportToWorld({x, y, 0}), cross(away, edges[side]));
    }
    return region;
}

// The direction comes from two points one unit of depth apart, which serves both projections.
// Towards the edges of a perspective view they lie further apart than 1, hence the normalizing.
Ray Camera::viewportRay(Vector2 point) const {
    const Vector3 start = viewportToWorld({point.x, point.y, nearPlane});
    return {start, (viewportToWorld({point.x, point.y, nearPlane + 1}) - start).normalized()};
}

Ray Camera::screenRay(Vector2 point) const {
    const Vector3 place = screenToViewport({point.x, point.y, 0});
    return viewportRay({place.x, place.y});
}

}  // namespace engine
