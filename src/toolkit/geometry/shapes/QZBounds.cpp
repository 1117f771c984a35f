/*
 * Answers spatial questions about a volume that `type` makes either an axis-aligned box or a
 * sphere: whether it holds a point, touches another volume or is met by a line, and which point on
 * its surface belongs to a given one. Boxes work from `bounds`, and spheres add `radius`. The
 * mixed test builds on the others: the box yields a point for the sphere's centre, and its
 * distance is held against the radius. A type that is neither makes the tests return false.
 */
#include "toolkit/geometry/shapes/QZBounds.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "foundation/debug/DebugExtensions.h"
#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"

namespace Tessera {

COMPONENT(QZBounds) {
    FIELD(type);
    FIELD(bounds);
    FIELD(radius);
    MESSAGE(drawGizmosSelected);
}

namespace {

constexpr Color kBoundsMagenta{1, 0, 1, 1};

/// How far along the ray it meets the box; from inside, 0.
std::optional<float> distanceToBox(const Ray& ray, const Bounds& box) {
    // Starting `enter` at 0 leaves out whatever lies behind the origin. Each axis then narrows the
    // stretch of ray that is between its two faces.
    float enter = 0, leave = std::numeric_limits<float>::infinity();
    for (int axis = 0; axis < 3; ++axis) {
        const float place = ray.origin[axis], speed = ray.direction[axis];
        const float low = box.min()[axis], high = box.max()[axis];
        // A ray parallel to these faces never crosses them, so it either misses outright or this
        // axis sets no limit. This also avoids dividing by zero.
        if (speed == 0) {
            if (place < low || place > high) return {};
            continue;
        }
        enter = std::max(enter, ((speed > 0 ? low : high) - place) / speed);
        leave = std::min(leave, ((speed > 0 ? high : low) - place) / speed);
    }
    // From (-5, 0, 0) along x into a box reaching from -1 to 1, enter = 4 and leave = 6, so it
    // hits at 4. Had it left one pair of faces before entering another, it would miss.
    return enter <= leave ? std::optional(enter) : std::nullopt;
}

}  // namespace

Vector3 QZBounds::GetRandomPoint() const {
    Vector3 point;
    // The axes are drawn separately within the box; `type` and `radius` are not consulted.
    for (int axis = 0; axis < 3; ++axis) point[axis] = Random::range(bounds.min()[axis], bounds.max()[axis]);
    return point;
}

bool QZBounds::Contains(const Vector3& point) const {
    if (type == BoundsType::AABB) return bounds.contains(point);
    return type == BoundsType::Sphere && distance(Center(), point) <= radius;
}

// True as soon as the two volumes overlap or touch; the other need not lie wholly inside.
bool QZBounds::Contains(const QZBounds& other) const {
    if (type == BoundsType::AABB && other.type == BoundsType::AABB) return bounds.intersects(other.bounds);
    if (type == BoundsType::Sphere && other.type == BoundsType::Sphere)
        return distance(Center(), other.Center()) <= radius + other.radius;
    // Sorts the pair so that one piece of code serves box against sphere and sphere against box.
    // An unknown type on either side fails the check that follows.
    const QZBounds &box = type == BoundsType::AABB ? *this : other, &sphere = type == BoundsType::AABB ? other : *this;
    if (box.type != BoundsType::AABB || sphere.type != BoundsType::Sphere) {
        log::info("Didn't Catch Contains Check!", &object());
        return false;
    }
    const Vector3 closest = box.GetClosestPointInOrOnBounds(sphere.bounds.center);
    // Asking also draws a debug cross: yellow when this object is the box, magenta when it is the
    // sphere.
    game::DebugExtensions::DrawCross(closest, 0.2f, &box == this ? game::GizmoExtensions::yellow : kBoundsMagenta);
    return distance(sphere.bounds.center, closest) <= sphere.radius;
}

bool QZBounds::Contains(const QZLine3D& line, Vector3& hit) const {
    hit = {};
    if (type == BoundsType::AABB) {
        // The ray starts at `line.a` and has no far end; a start inside the box is itself the hit.
        const Ray ray{line.a, line.GetNormalizedDirection()};
        const std::optional<float> away = distanceToBox(ray, bounds);
        if (away) hit = ray.at(*away);
        return away.has_value();
    }
    if (type == BoundsType::Sphere) {
        const Vector3 closest = line.ClosestPointTo(Center());
        if (distance(Center(), closest) > radius) return false;
        // For a sphere the hit is the line's point nearest the centre, which can lie deep inside,
        // not where the line enters.
        hit = closest;
        return true;
    }
    log::info("Didn't Catch Contains Check!", &object());
    return false;
}

Vector3 QZBounds::GetClosestPointInOrOnBounds(const Vector3& point) const {
    return Contains(point) ? point : GetClosestPointOnBounds(point);
}

Vector3 QZBounds::GetClosestPointOnBounds(const Vector3& point) const {
    if (type == BoundsType::AABB) return GetClosestPointAABB(point);
    // Serves points inside and outside alike, by scaling the direction from the centre to the
    // radius.
    if (type == BoundsType::Sphere) return bounds.center + (point - bounds.center).normalized() * radius;
    log::error("Invalid bounds type", &object());
    return point;
}

Vector3 QZBounds::GetClosestPointAABB(const Vector3& point) const {
    const Vector3 out = point - bounds.center;
    const auto onFace = [&](int axis) {
        Vector3 result = point;
        // Adding 0 turns a negative zero into a positive one, so a point level with the centre
        // goes to the upper face whatever the sign of its zero.
        result[axis] = bounds.center[axis] + std::copysign(bounds.extents[axis], out[axis] + 0.0f);
        return result;
    };
    const Vector3 gap = bounds.extents - Vector3Extensions::Abs(out);
    if (bounds.contains(point)) {
        // Inside, the face with the smallest gap wins: extents of 5 and an offset of (4, 1, 0)
        // leave gaps of 1, 4 and 5, so x moves to 5. Ties go to x, then y.
        const int nearest = gap.x <= gap.y && gap.x <= gap.z ? 0 : gap.y <= gap.z ? 1 : 2;
        return onFace(nearest);
    }
    for (int axis = 0; axis < 3; ++axis) {
        Vector3 inLine = point;
        inLine[axis] = bounds.center[axis];
        // If centring one axis brings the point into the box, it lies straight out from that face:
        // with extents of 1 about the origin, (3, 0.5, 0) becomes (1, 0.5, 0).
        if (bounds.contains(inLine)) return onFace(axis);
    }
    float most = 0;  // how many times farther away than the surface
    for (int axis = 0; axis < 3; ++axis)
        if (out[axis] != 0) most = std::max(most, std::fabs(out[axis]) / bounds.extents[axis]);
    return bounds.center + out / most;
}

std::string QZBounds::ToString() const {
    return "Type:" + nameOf(type) + " Bounds:Center: " + Vector3Extensions::ToStringBetter(bounds.center) +
           ", Extents: " + Vector3Extensions::ToStringBetter(bounds.extents) + " Radius:" + toText(radius);
}

void QZBounds::drawGizmosSelected() {
    // The colour belongs to the shared drawing state, so it is set before either shape is drawn.
    game::Gizmos::current().color = game::GizmoExtensions::yellow;
    if (type == BoundsType::Sphere)
        game::Gizmos::DrawWireSphere(Center(), radius);
    else
        game::Gizmos::DrawWireCube(bounds.center, bounds.size());
}

}  // namespace Tessera
