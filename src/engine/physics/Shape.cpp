/*
 * Tests whether two collider shapes touch and where a ray enters one. `box` and `ball` bring an
 * object's own measures into world space, and the tests work on those numbers alone. A radius
 * above zero marks a ball and picks the branch in both tests. For a turned box the turn is undone
 * first, so that its sides become the axes.
 */
#include "engine/physics/Shape.h"

#include "engine/core/SceneObject.h"

namespace engine {
namespace {

bool reach(const Vector3& way, const Vector3& far) {
    return std::fabs(way.x) <= far.x && std::fabs(way.y) <= far.y && std::fabs(way.z) <= far.z;
}

// A negative excess is cut to 0, so a point within the box gives 0. With half (1, 1, 1) and a
// point at (3, 0, 0) as the box sees it, the excess (2, -1, -1) gives 4.
float squaredDistance(const Shape& box, const Vector3& point) {
    const Vector3 inside = box.rotation.inverse() * (point - box.center);
    const Vector3 outside = absolute(inside) - box.half;
    return Vector3{std::max(outside.x, 0.0f), std::max(outside.y, 0.0f), std::max(outside.z, 0.0f)}.squaredLength();
}

/// Two turned boxes are apart when they are apart along a side of one of them, or along what is upright on two sides.
bool boxesTouch(const Shape& a, const Shape& b) {
    // As seen from the first, whose sides are then the axes.
    const Vector3 way = a.rotation.inverse() * (b.center - a.center);
    const std::array<Vector3, 3> sides = (a.rotation.inverse() * b.rotation).axes();
    const Vector3 x = absolute(sides[0]), y = absolute(sides[1]), z = absolute(sides[2]);
    if (!reach(way, a.half + x * b.half.x + y * b.half.y + z * b.half.z)) return false;
    const auto alongSides = [&](const Vector3& v) {
        return Vector3{dot(v, sides[0]), dot(v, sides[1]), dot(v, sides[2])};
    };
    if (!reach(alongSides(way), b.half + Vector3{dot(a.half, x), dot(a.half, y), dot(a.half, z)})) return false;
    if (y.x + y.z < 1e-6f)
        return true;  // as in nearly all flight, their tops are parallel: there is no other way to be apart

    for (const Vector3& sideOfA : {Vector3::right, Vector3::up, Vector3::forward})
        for (const Vector3& sideOfB : sides) {
            const Vector3 axis = cross(sideOfA, sideOfB);
            const float reached = dot(a.half, absolute(axis)) + dot(b.half, absolute(alongSides(axis)));
            // Parallel sides give a cross product near zero, whose direction is mere rounding and
            // must not decide. The axis needs no length of 1, since both compared values grow with
            // it.
            if (axis.squaredLength() > 1e-6f && std::fabs(dot(axis, way)) > reached) return false;
        }
    return true;
}

}  // namespace

Shape Shape::box(const SceneObject& object, const Vector3& center, const Vector3& half) {
    // A mirrored object has a negative scale, but `reach` needs a half that is not negative.
    return {object.toWorld(center), absolute(scaled(object.worldScale(), half)), 0, object.rotation()};
}

Shape Shape::ball(const SceneObject& object, const Vector3& center, float radius) {
    const Vector3 scale = absolute(object.worldScale());
    return {object.toWorld(center), {}, radius * std::max({scale.x, scale.y, scale.z}), {}};
}

bool Shape::touches(const Shape& other) const {
    const float reached = radius + other.radius;
    // With half zero a ball is a box shrunk to its center, so this serves ball against ball as
    // well as ball against box.
    if (radius > 0) return squaredDistance(other, center) <= reached * reached;
    if (other.radius > 0) return squaredDistance(*this, other.center) <= reached * reached;
    if (rotation == Quaternion::identity && other.rotation == Quaternion::identity)
        return reach(other.center - center, half + other.half);
    return boxesTouch(*this, other);
}

std::optional<Shape::Entry> Shape::enteredBy(const Ray& ray) const {
    const Vector3 from = ray.origin - center;
    if (radius > 0) {
        const float along = dot(from, ray.direction), outside = from.squaredLength() - radius * radius;
        // For radius 2 and a ray aimed at the center from 5 away, along is -5, outside 21, root 4
        // and the distance 3.
        const float root = along * along - outside;
        if (outside < 0 || along > 0 || root < 0) return {};
        const float distance = -along - std::sqrt(root);
        return Entry{distance, (from + ray.direction * distance) / radius};
    }
    const Vector3 start = rotation.inverse() * from, way = rotation.inverse() * ray.direction;
    float in = -std::numeric_limits<float>::infinity(), out = -in;
    int side = 0;
    for (int axis = 0; axis < 3; ++axis) {
        // A ray parallel to this pair of sides never crosses them: it misses, or the axis sets no
        // limit. Dividing by 0 is avoided.
        if (way[axis] == 0) {
            if (std::fabs(start[axis]) > half[axis]) return {};
            continue;
        }
        const float toward = std::copysign(half[axis], way[axis]);
        const float enters = (-toward - start[axis]) / way[axis];
        if (enters > in) in = enters, side = axis;
        out = std::min(out, (toward - start[axis]) / way[axis]);
    }
    // The ray is within the box from its last entry to its first exit. A negative `in` means a
    // start inside, or a box behind.
    if (in < 0 || in > out) return {};
    Vector3 normal;
    normal[side] = way[side] > 0 ? -1.0f : 1.0f;
    return Entry{in, rotation * normal};
}

}  // namespace engine
