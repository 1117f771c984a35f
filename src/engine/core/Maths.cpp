/*
 * Works out the longer operations on vectors, quaternions, matrices and boxes. Callers give and
 * get angles in degrees, while the trigonometry inside runs in radians. Matrices act on column
 * vectors, with the translation in the last column. Vectors and quaternions too short to have a
 * direction become zero or the identity instead of being divided by almost nothing.
 */
#include "engine/core/Maths.h"

#include <utility>

namespace engine {
namespace {
constexpr float kShortest = 1e-5f;  // what is no longer has no direction
}

Vector2 Vector2::normalized() const {
    const float size = length();
    return size > kShortest ? *this / size : Vector2{};
}

Vector3 Vector3::normalized() const {
    const float size = length();
    return size > kShortest ? *this / size : zero;
}

Vector4 Vector4::normalized() const {
    const float size = length();
    return size > kShortest ? *this / size : Vector4{};
}

// Direction and length change separately: halfway between vectors 2 and 4 long at a right angle,
// the result is 3 long and 45 degrees from each.
Vector3 slerp(const Vector3& a, const Vector3& b, float fraction) {
    const float t = clamp01(fraction), from = a.length(), to = b.length();
    if (from <= kShortest || to <= kShortest) return lerp(a, b, t);
    const Vector3 start = a / from, end = b / to;
    // Rounding can push the product of two unit vectors just past 1, where acos has no answer.
    const float angle = std::acos(std::clamp(dot(start, end), -1.0f, 1.0f));
    // Almost parallel vectors leave too little difference to get a reliable `side` from.
    if (angle < 1e-4f) return lerp(a, b, t);
    // The part of `end` at right angles to `start`; the two span the plane of the turn.
    Vector3 side = (end - start * dot(start, end)).normalized();
    if (side == Vector3::zero)  // opposite: any way round will do
        side = cross(start, std::fabs(start.y) < 0.9f ? Vector3::up : Vector3::right).normalized();
    return (start * std::cos(angle * t) + side * std::sin(angle * t)) * (from + (to - from) * t);
}

Vector3 moveTowards(const Vector3& from, const Vector3& to, float step) {
    const Vector3 way = to - from;
    const float size = way.length();
    // Returns `to` itself when it is within reach, so the move never overshoots. The test for 0
    // matters with a negative step, which would otherwise divide by zero.
    return size <= step || size == 0 ? to : from + way * (step / size);
}

float angleBetween(const Vector3& a, const Vector3& b) {
    const float size = std::sqrt(a.squaredLength() * b.squaredLength());
    return size < 1e-15f ? 0 : std::acos(std::clamp(dot(a, b) / size, -1.0f, 1.0f)) * kDegrees;
}

float deltaAngle(float from, float to) {
    // From 350 to 10 the difference of -340 becomes 20, the short way round. A half turn comes out
    // as 180, whichever sign it had.
    const float delta = std::remainder(to - from, 360.0f);
    return delta == -180 ? 180 : delta;
}

Quaternion Quaternion::euler(const Vector3& degrees) {
    const Vector3 half = degrees * (0.5f * kRadians);
    const Quaternion x{std::sin(half.x), 0, 0, std::cos(half.x)};
    const Quaternion y{0, std::sin(half.y), 0, std::cos(half.y)};
    const Quaternion z{0, 0, std::sin(half.z), std::cos(half.z)};
    // Turns about z first, then x, then y. `eulerAngles` takes rotations apart in this same order,
    // so the two must change together.
    return y * x * z;
}

Quaternion Quaternion::aroundAxis(float degrees, const Vector3& axis) {
    const Vector3 unit = axis.normalized();
    if (unit == Vector3::zero) return identity;
    const float half = degrees * 0.5f * kRadians, s = std::sin(half);
    return {unit.x * s, unit.y * s, unit.z * s, std::cos(half)};
}

Quaternion Quaternion::look(const Vector3& forward, const Vector3& up) {
    const Vector3 z = forward.normalized();
    if (z == Vector3::zero) return identity;
    const Vector3 x = cross(up, z).normalized();
    // Here `up` lies along the view or is zero and can't settle the roll, so the shortest turn
    // from forward is taken.
    if (x == Vector3::zero) return fromTo(Vector3::forward, z);
    const Vector3 y = cross(z, x);
    // x, y and z are the columns of the rotation matrix. Each branch gets one large component from
    // the diagonal and divides by four times that, which keeps the divisor away from 0. For a half
    // turn about y the trace is -1, the y branch finds s = 4, and the result has y = 1 and w = 0.
    const float trace = x.x + y.y + z.z;
    if (trace > 0) {
        const float s = std::sqrt(trace + 1) * 2;
        return {(y.z - z.y) / s, (z.x - x.z) / s, (x.y - y.x) / s, s / 4};
    }
    if (x.x > y.y && x.x > z.z) {
        const float s = std::sqrt(1 + x.x - y.y - z.z) * 2;
        return {s / 4, (y.x + x.y) / s, (z.x + x.z) / s, (y.z - z.y) / s};
    }
    if (y.y > z.z) {
        const float s = std::sqrt(1 + y.y - x.x - z.z) * 2;
        return {(y.x + x.y) / s, s / 4, (z.y + y.z) / s, (z.x - x.z) / s};
    }
    const float s = std::sqrt(1 + z.z - x.x - y.y) * 2;
    return {(z.x + x.z) / s, (z.y + y.z) / s, s / 4, (x.y - y.x) / s};
}

Quaternion Quaternion::fromTo(const Vector3& from, const Vector3& to) {
    const Vector3 a = from.normalized(), b = to.normalized();
    if (a == Vector3::zero || b == Vector3::zero) return identity;
    const float cosine = dot(a, b);
    // For opposite vectors both the cross product and 1 + cosine vanish, so this makes a half turn
    // about an axis at right angles to `a`.
    if (cosine < -0.999999f) return aroundAxis(180, cross(a, std::fabs(a.y) < 0.9f ? Vector3::up : Vector3::right));
    const Vector3 axis = cross(a, b);
    // Normalizing halves the angle without trigonometry: at 90 degrees the axis is 1 long and w is
    // 1, which become 0.707 each, the sine and cosine of 45 degrees.
    return Quaternion{axis.x, axis.y, axis.z, 1 + cosine}.normalized();
}

Vector3 Quaternion::eulerAngles() const {
    const float sine = std::clamp(2 * (w * x - y * z), -1.0f, 1.0f);
    Vector3 angles;
    if (std::fabs(sine) > 0.999999f) {  // straight up or down: y and z turn about one axis
        // Only their combined turn can be known, so y gets all of it and z stays 0.
        angles = {std::copysign(90.0f, sine), 2 * std::atan2(y, w) * kDegrees, 0};
    } else {
        angles = {std::asin(sine) * kDegrees, std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y)) * kDegrees,
                  std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)) * kDegrees};
    }
    // Negative angles move up by a full turn: -90 is reported as 270.
    for (int axis = 0; axis < 3; ++axis)
        if (angles[axis] < 0) angles[axis] += 360;
    return angles;
}

Quaternion Quaternion::normalized() const {
    const float size = std::sqrt(x * x + y * y + z * z + w * w);
    return size > 1e-12f ? Quaternion{x / size, y / size, z / size, w / size} : identity;
}

Quaternion lerp(const Quaternion& a, const Quaternion& b, float fraction) {
    const float t = clamp01(fraction);
    // A quaternion and its negative are the same rotation; turning the sign of `b` where needed
    // takes the shorter way.
    const float sign = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w < 0 ? -1.0f : 1.0f;
    const auto mix = [&](float p, float q) { return p + (sign * q - p) * t; };
    return Quaternion{mix(a.x, b.x), mix(a.y, b.y), mix(a.z, b.z), mix(a.w, b.w)}.normalized();
}

Quaternion slerp(const Quaternion& a, const Quaternion& b, float fraction) {
    const float t = clamp01(fraction);
    const float cosine = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    // The angle between the quaternions is half that between the rotations. Dropping the sign here
    // and giving it back to `q` below picks the shorter way.
    const float angle = std::acos(std::min(std::fabs(cosine), 1.0f));
    // The sine below would be almost 0 as a divisor.
    if (angle < 1e-3f) return lerp(a, b, t);
    const float p = std::sin((1 - t) * angle) / std::sin(angle);
    const float q = std::copysign(std::sin(t * angle) / std::sin(angle), cosine);
    return {a.x * p + b.x * q, a.y * p + b.y * q, a.z * p + b.z * q, a.w * p + b.w * q};
}

// Scales first, then rotates, then moves: the first three columns are the rotated axes, each as
// long as its scale.
Matrix4 Matrix4::pose(const Vector3& position, const Quaternion& rotation, const Vector3& scale) {
    const Vector3 x = rotation * Vector3{scale.x, 0, 0};
    const Vector3 y = rotation * Vector3{0, scale.y, 0};
    const Vector3 z = rotation * Vector3{0, 0, scale.z};
    return {{{x.x, y.x, z.x, position.x}, {x.y, y.y, z.y, position.y}, {x.z, y.z, z.z, position.z}, {0, 0, 0, 1}}};
}

// `fieldOfView` is the full vertical angle. The last row copies z into w, and dividing by that w
// takes depth from -1 at `near` to 1 at `far`: with 1 and 3, z = 1 gives -1 / 1 and z = 3 gives 3
// / 3.
Matrix4 Matrix4::perspective(float fieldOfView, float aspect, float near, float far) {
    const float f = 1 / std::tan(fieldOfView * kRadians / 2);
    return {{{f / aspect, 0, 0, 0},
             {0, f, 0, 0},
             {0, 0, (far + near) / (far - near), -2 * far * near / (far - near)},
             {0, 0, 1, 0}}};
}

// Depth runs from -1 to 1 here too, but w stays 1, so distance doesn't shrink anything.
Matrix4 Matrix4::orthographic(float halfHeight, float aspect, float near, float far) {
    return {{{1 / (halfHeight * aspect), 0, 0, 0},
             {0, 1 / halfHeight, 0, 0},
             {0, 0, 2 / (far - near), -(far + near) / (far - near)},
             {0, 0, 0, 1}}};
}

// The product applies `b` first, then `a`.
Matrix4 operator*(const Matrix4& a, const Matrix4& b) {
    Matrix4 result;
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 4; ++column) {
            float sum = 0;
            for (int k = 0; k < 4; ++k) sum += a.m[row][k] * b.m[k][column];
            result.m[row][column] = sum;
        }
    return result;
}

// Only points are moved by the last column; directions are just turned and scaled.
Vector3 Matrix4::point(const Vector3& p) const { return direction(p) + Vector3{m[0][3], m[1][3], m[2][3]}; }

Vector3 Matrix4::direction(const Vector3& d) const {
    return {m[0][0] * d.x + m[0][1] * d.y + m[0][2] * d.z, m[1][0] * d.x + m[1][1] * d.y + m[1][2] * d.z,
            m[2][0] * d.x + m[2][1] * d.y + m[2][2] * d.z};
}

// Keeps w as it comes out; after a perspective matrix the caller still has to divide by it.
Vector4 Matrix4::transform(const Vector4& v) const {
    const auto row = [&](int r) { return m[r][0] * v.x + m[r][1] * v.y + m[r][2] * v.z + m[r][3] * v.w; };
    return {row(0), row(1), row(2), row(3)};
}

Matrix4 Matrix4::inverse() const {
    // Gauss and Jordan, with the largest pivot of each column; a matrix without an inverse gives the identity.
    Matrix4 left = *this, right;
    // Each step done to `left` is done to `right` as well, so when `left` has become the identity,
    // `right` holds the inverse.
    for (int column = 0; column < 4; ++column) {
        int pivot = column;
        for (int row = column + 1; row < 4; ++row)
            if (std::fabs(left.m[row][column]) > std::fabs(left.m[pivot][column])) pivot = row;
        // No row left can fill this column. A fresh matrix is returned because `right` is already
        // half changed.
        if (left.m[pivot][column] == 0) return {};
        std::swap(left.m[pivot], left.m[column]);
        std::swap(right.m[pivot], right.m[column]);
        const float scale = 1 / left.m[column][column];
        for (int k = 0; k < 4; ++k) left.m[column][k] *= scale, right.m[column][k] *= scale;
        for (int row = 0; row < 4; ++row) {
            // Copied first, since the loop below sets this very element to 0 while the factor is
            // still needed.
            const float factor = left.m[row][column];
            if (row == column || factor == 0) continue;
            for (int k = 0; k < 4; ++k) {
                left.m[row][k] -= factor * left.m[column][k];
                right.m[row][k] -= factor * right.m[column][k];
            }
        }
    }
    return right;
}

// Points on the surface count as inside.
bool Bounds::contains(const Vector3& p) const {
    return std::fabs(p.x - center.x) <= extents.x && std::fabs(p.y - center.y) <= extents.y &&
           std::fabs(p.z - center.z) <= extents.z;
}

void Bounds::include(const Vector3& p) { include(Bounds{p, {}}); }

// Takes the outermost corners of both boxes: on one axis, -1 to 1 and 0 to 3 become -1 to 3.
void Bounds::include(const Bounds& o) {
    const Vector3 a = min(), b = max(), c = o.min(), d = o.max();
    *this = between({std::min(a.x, c.x), std::min(a.y, c.y), std::min(a.z, c.z)},
                    {std::max(b.x, d.x), std::max(b.y, d.y), std::max(b.z, d.z)});
}

}  // namespace engine
