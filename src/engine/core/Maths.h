/*
 * Provides the value types for geometry and color, with the short operations inline and the longer
 * ones only declared. They hold no shared state beyond constants, so they can be copied and passed
 * around freely. Free functions such as `dot`, `distance` and `lerp` are overloaded, so that
 * calling code reads alike for different types. Quaternions and matrices act on what stands to
 * their right, so in a product the right factor works first. Comparison with == is exact;
 * `approximately` is there for values that went through rounding.
 */
#pragma once
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <limits>

// Left-handed space: x right, y up, z forward (up the screen). Angles are in degrees.
namespace engine {

inline constexpr float kPi = 3.14159265f;
// Radians times this are degrees, so kPi / 2 becomes 90. `kRadians` goes the other way, which the
// standard sine and cosine need.
inline constexpr float kDegrees = 180.0f / kPi;
inline constexpr float kRadians = kPi / 180.0f;

// A NaN fails both comparisons and comes back unchanged; infinities end at 0 or 1.
inline float clamp01(float value) { return value < 0 ? 0 : value > 1 ? 1 : value; }
// The fraction is held within 0 to 1, so nothing is extrapolated: from 10 to 20, a fraction of
// 0.25 gives 12.5 and 1.5 gives 20.
inline float lerp(float from, float to, float fraction) { return from + (to - from) * clamp01(fraction); }
/// Moves `from` towards `to` by at most `step` and never past it.
inline float moveTowards(float from, float to, float step) {
    // Within one step the result is `to` itself, so repeated calls arrive exactly instead of
    // swinging around the target: from 5 to 2 by 2 gives 3, then 2. The sign of the gap sets the
    // direction.
    return std::fabs(to - from) <= step ? to : from + std::copysign(step, to - from);
}
/// Equal but for the last bits of a float.
inline bool approximately(float a, float b) {
    // The tolerance grows with the larger value: 1000 and 1000.0005 count as equal, since 0.0005
    // is below 0.001. It shrinks near zero as well, so 0 and 1e-7 differ. The denormal term keeps
    // it above zero, without which 0 would not equal 0 under the strict comparison.
    return std::fabs(b - a) <
           std::max(1e-6f * std::max(std::fabs(a), std::fabs(b)), 8 * std::numeric_limits<float>::denorm_min());
}

struct Vector2 {
    float x = 0, y = 0;

    float operator[](int axis) const { return axis == 0 ? x : y; }
    float& operator[](int axis) { return axis == 0 ? x : y; }
    float length() const { return std::sqrt(x * x + y * y); }
    // Spares the root where lengths are only compared; the limit must then be squared too, so 25
    // stands for a length of 5.
    float squaredLength() const { return x * x + y * y; }
    Vector2 normalized() const;

    Vector2 operator-() const { return {-x, -y}; }
    Vector2& operator+=(Vector2 o) {
        x += o.x, y += o.y;
        return *this;
    }
    Vector2& operator-=(Vector2 o) {
        x -= o.x, y -= o.y;
        return *this;
    }
    Vector2& operator*=(float s) {
        x *= s, y *= s;
        return *this;
    }
    // `a` is a copy, so adding in place leaves the caller's vector alone.
    friend Vector2 operator+(Vector2 a, Vector2 b) { return a += b; }
    friend Vector2 operator-(Vector2 a, Vector2 b) { return a -= b; }
    friend Vector2 operator*(Vector2 a, float s) { return a *= s; }
    friend Vector2 operator*(float s, Vector2 a) { return a *= s; }
    friend Vector2 operator/(Vector2 a, float s) { return {a.x / s, a.y / s}; }
    // Exact in each component: a difference in the last bit makes two vectors unequal, and one
    // with a NaN is unequal even to itself.
    friend bool operator==(Vector2, Vector2) = default;
};

struct Vector3 {
    float x = 0, y = 0, z = 0;

    // Only declared here, because a type is still incomplete inside its own body. The definitions
    // after the struct are inline, so that many source files can include them.
    static const Vector3 zero, one, right, up, forward;

    float length() const { return std::sqrt(x * x + y * y + z * z); }
    float squaredLength() const { return x * x + y * y + z * z; }
    /// Of length 1; zero when this is no longer than 0.00001.
    Vector3 normalized() const;

    float operator[](int axis) const { return axis == 0 ? x : axis == 1 ? y : z; }
    float& operator[](int axis) { return axis == 0 ? x : axis == 1 ? y : z; }
    Vector3 operator-() const { return {-x, -y, -z}; }
    Vector3& operator+=(const Vector3& o) {
        x += o.x, y += o.y, z += o.z;
        return *this;
    }
    Vector3& operator-=(const Vector3& o) {
        x -= o.x, y -= o.y, z -= o.z;
        return *this;
    }
    Vector3& operator*=(float s) {
        x *= s, y *= s, z *= s;
        return *this;
    }
    friend Vector3 operator+(Vector3 a, const Vector3& b) { return a += b; }
    friend Vector3 operator-(Vector3 a, const Vector3& b) { return a -= b; }
    friend Vector3 operator*(Vector3 a, float s) { return a *= s; }
    friend Vector3 operator*(float s, Vector3 a) { return a *= s; }
    friend Vector3 operator/(const Vector3& a, float s) { return {a.x / s, a.y / s, a.z / s}; }
    friend bool operator==(const Vector3&, const Vector3&) = default;
};

inline constexpr Vector3 Vector3::zero{0, 0, 0};
inline constexpr Vector3 Vector3::one{1, 1, 1};
inline constexpr Vector3 Vector3::right{1, 0, 0};
inline constexpr Vector3 Vector3::up{0, 1, 0};
inline constexpr Vector3 Vector3::forward{0, 0, 1};

inline float dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
// For two directions of length 1 this is the cosine of the angle between them: 1 when alike, 0 at
// right angles, -1 when opposed.
inline float dot(const Vector3& a, const Vector3& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
// The order matters: right with up gives forward, while up with right gives its opposite. Parallel
// inputs give zero, which is no direction.
inline Vector3 cross(const Vector3& a, const Vector3& b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
/// Component by component.
inline Vector3 scaled(const Vector3& a, const Vector3& b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
inline Vector3 absolute(const Vector3& v) { return {std::fabs(v.x), std::fabs(v.y), std::fabs(v.z)}; }
inline float distance(Vector2 a, Vector2 b) { return (b - a).length(); }
inline float distance(const Vector3& a, const Vector3& b) { return (b - a).length(); }
inline Vector2 lerp(Vector2 a, Vector2 b, float fraction) { return a + (b - a) * clamp01(fraction); }
inline Vector3 lerp(const Vector3& a, const Vector3& b, float fraction) { return a + (b - a) * clamp01(fraction); }
/// Spherical: turns the direction and blends the length.
Vector3 slerp(const Vector3& a, const Vector3& b, float fraction);
Vector3 moveTowards(const Vector3& from, const Vector3& to, float step);
/// The angle between two directions, 0 to 180 degrees.
float angleBetween(const Vector3& a, const Vector3& b);
inline bool approximately(const Vector3& a, const Vector3& b) {
    return approximately(a.x, b.x) && approximately(a.y, b.y) && approximately(a.z, b.z);
}
/// The shortest way from one angle to another, -180 to 180.
float deltaAngle(float from, float to);

struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;

    float length() const { return std::sqrt(squaredLength()); }
    float squaredLength() const { return x * x + y * y + z * z + w * w; }
    Vector4 normalized() const;

    float operator[](int axis) const { return axis == 0 ? x : axis == 1 ? y : axis == 2 ? z : w; }
    float& operator[](int axis) { return axis == 0 ? x : axis == 1 ? y : axis == 2 ? z : w; }
    friend Vector4 operator+(const Vector4& a, const Vector4& b) {
        return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w};
    }
    friend Vector4 operator-(const Vector4& a, const Vector4& b) {
        return {a.x - b.x, a.y - b.y, a.z - b.z, a.w - b.w};
    }
    friend Vector4 operator*(const Vector4& a, float s) { return {a.x * s, a.y * s, a.z * s, a.w * s}; }
    friend Vector4 operator/(const Vector4& a, float s) { return {a.x / s, a.y / s, a.z / s, a.w / s}; }
    friend bool operator==(const Vector4&, const Vector4&) = default;
};

inline float dot(const Vector4& a, const Vector4& b) { return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w; }
inline float distance(const Vector4& a, const Vector4& b) { return (b - a).length(); }

/// A rotation. Euler angles turn about z first, then x, then y.
struct Quaternion {
    // The rotating functions below take the length to be 1 and do not restore it, while long
    // chains of products slowly drift away from it.
    float x = 0, y = 0, z = 0, w = 1;

    static const Quaternion identity;
    static Quaternion euler(const Vector3& degrees);
    static Quaternion euler(float x, float y, float z) { return euler({x, y, z}); }
    static Quaternion aroundAxis(float degrees, const Vector3& axis);
    /// Looks along `forward`; a zero direction gives the identity.
    static Quaternion look(const Vector3& forward, const Vector3& up = Vector3::up);
    static Quaternion fromTo(const Vector3& from, const Vector3& to);

    /// Each angle from 0 to 360.
    Vector3 eulerAngles() const;
    /// Where it turns right, up and forward.
    std::array<Vector3, 3> axes() const {
        // The results are the columns of the rotation matrix. A quarter turn about y has y = w =
        // 0.7071, so yy and wy are 1: right goes to (0, 0, -1) and forward to (1, 0, 0).
        const float xx = 2 * x * x, yy = 2 * y * y, zz = 2 * z * z, xy = 2 * x * y, xz = 2 * x * z, yz = 2 * y * z;
        const float wx = 2 * w * x, wy = 2 * w * y, wz = 2 * w * z;
        return {{{1 - yy - zz, xy + wz, xz - wy}, {xy - wz, 1 - xx - zz, yz + wx}, {xz + wy, yz - wx, 1 - xx - yy}}};
    }
    // Turning the axis around undoes the rotation. This holds for length 1 only, as nothing is
    // divided by the squared length.
    Quaternion inverse() const { return {-x, -y, -z, w}; }
    Quaternion normalized() const;

    // The right factor turns first: (a * b) * v equals a * (b * v) but for rounding. Swapping the
    // factors generally gives another rotation.
    friend Quaternion operator*(const Quaternion& a, const Quaternion& b) {
        return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
                a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
    }
    friend Vector3 operator*(const Quaternion& q, const Vector3& v) {
        const Vector3 axis{q.x, q.y, q.z};
        // Gives the same as q * v * inverse for length 1, with two cross products and no matrix.
        // For a quarter turn about y and v = forward, `twice` is (1.414, 0, 0); the w term adds
        // (1, 0, 0) and the last cross product adds (0, 0, -1), which leaves right.
        const Vector3 twice = 2.0f * cross(axis, v);
        return v + q.w * twice + cross(axis, twice);
    }
    // Compares the four numbers, not the rotations: q and its negation turn everything alike and
    // are still unequal here.
    friend bool operator==(const Quaternion&, const Quaternion&) = default;
};

inline constexpr Quaternion Quaternion::identity{0, 0, 0, 1};

Quaternion slerp(const Quaternion& a, const Quaternion& b, float fraction);
Quaternion lerp(const Quaternion& a, const Quaternion& b, float fraction);

struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    static const Color white, black, clear, red, green, blue, yellow, grey;
    Color withAlpha(float alpha) const { return {r, g, b, alpha}; }
    friend Color operator*(const Color& c, const Color& o) { return {c.r * o.r, c.g * o.g, c.b * o.b, c.a * o.a}; }
    // Scales alpha too. None of these operators clamps, so components can rise above 1.
    friend Color operator*(const Color& c, float s) { return {c.r * s, c.g * s, c.b * s, c.a * s}; }
    friend Color operator+(const Color& c, const Color& o) { return {c.r + o.r, c.g + o.g, c.b + o.b, c.a + o.a}; }
    friend bool operator==(const Color&, const Color&) = default;
};

inline constexpr Color Color::white{1, 1, 1, 1};
inline constexpr Color Color::black{0, 0, 0, 1};
// Black as well as transparent: halfway from white to this is (0.5, 0.5, 0.5, 0.5), which darkens
// while it fades. Blending to `white.withAlpha(0)` keeps the color.
inline constexpr Color Color::clear{0, 0, 0, 0};
inline constexpr Color Color::red{1, 0, 0, 1};
inline constexpr Color Color::green{0, 1, 0, 1};
inline constexpr Color Color::blue{0, 0, 1, 1};
inline constexpr Color Color::yellow{1, 1, 0, 1};
inline constexpr Color Color::grey{0.5f, 0.5f, 0.5f, 1};

inline Color lerp(const Color& a, const Color& b, float fraction) {
    const float t = clamp01(fraction);
    return {a.r + (b.r - a.r) * t, a.g + (b.g - a.g) * t, a.b + (b.b - a.b) * t, a.a + (b.a - a.a) * t};
}

/// Rows by columns; a point is a column to its right.
struct Matrix4 {
    // Indexed as m[row][column], the identity by default. As points are columns, the translation
    // stands in m[0][3], m[1][3] and m[2][3].
    float m[4][4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}};

    static Matrix4 pose(const Vector3& position, const Quaternion& rotation, const Vector3& scale);
    /// Left-handed, with depth from -1 at `near` to 1 at `far`. `fieldOfView` is vertical.
    static Matrix4 perspective(float fieldOfView, float aspect, float near, float far);
    static Matrix4 orthographic(float halfHeight, float aspect, float near, float far);

    Matrix4 inverse() const;
    Vector3 point(const Vector3& p) const;      // with the translation, without the division by w
    Vector3 direction(const Vector3& d) const;  // without the translation
    Vector4 transform(const Vector4& v) const;
    friend Matrix4 operator*(const Matrix4& a, const Matrix4& b);
};

struct Ray {
    Vector3 origin, direction;
    // Counts in lengths of `direction`, so it is a true distance only when that length is 1: along
    // (0, 0, 2), at(3) lies 6 away.
    Vector3 at(float distance) const { return origin + direction * distance; }
};

/// An axis-aligned box given by its middle and half its size.
struct Bounds {
    Vector3 center, extents;

    Vector3 min() const { return center - extents; }
    Vector3 max() const { return center + extents; }
    Vector3 size() const { return extents * 2; }
    bool contains(const Vector3& p) const;
    bool intersects(const Bounds& o) const {
        // Boxes meet on an axis when their middles are no further apart than both extents
        // together. Touching counts: middles 0 and 3 with extents 1 and 2 pass, as 3 <= 3. The
        // single & evaluates all three tests instead of stopping at the first that fails.
        return (std::fabs(o.center.x - center.x) <= extents.x + o.extents.x) &
               (std::fabs(o.center.y - center.y) <= extents.y + o.extents.y) &
               (std::fabs(o.center.z - center.z) <= extents.z + o.extents.z);
    }
    void include(const Vector3& p);
    void include(const Bounds& o);
    // On each axis `min` must not exceed `max`, or the extents turn negative. From 2 to 6 gives
    // the middle 4 and the extent 2.
    static Bounds between(const Vector3& min, const Vector3& max) { return {(min + max) * 0.5f, (max - min) * 0.5f}; }
};

/// From its lower left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    float right() const { return x + width; }
    float top() const { return y + height; }
    Vector2 center() const { return {x + width / 2, y + height / 2}; }
    // The left and bottom edges belong to the rectangle, the right and top ones do not, so a point
    // on the edge between two neighbors is in one of them only. With no width or height it
    // contains nothing.
    bool contains(Vector2 p) const { return p.x >= x && p.x < right() && p.y >= y && p.y < top(); }
    friend bool operator==(const Rect&, const Rect&) = default;
};

}  // namespace engine
