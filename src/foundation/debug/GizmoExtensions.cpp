/*
 * Builds crosses, outlines, rings and boxes out of single gizmo lines. The public functions work
 * out points or a pose, and the helpers at the top turn them into calls of Gizmos::DrawLine or its
 * relatives. Colour and matrix are taken from the current Gizmos at the time of drawing, so
 * callers set them first. Flat shapes are kept as constant outlines about one unit in size and
 * brought into place by a matrix.
 */
#include "foundation/debug/GizmoExtensions.h"

#include <limits>

#include "engine/physics/Collider.h"
#include "foundation/debug/Gizmos.h"
#include "foundation/extensions/MathfExtensions.h"
#include "toolkit/geometry/shapes/QZRect.h"

namespace game::GizmoExtensions {
namespace {

using Outline = std::span<const Vector3>;

// Corners in order around the edge, flat in the xz plane with the tip at +z, so that a rotation's
// forward is where the arrow points.
constexpr Vector3 ArrowPoints[] = {{0, 0, 0.5f},        {0.5f, 0, 0},    {0.125f, 0, 0}, {0.125f, 0, -0.5f},
                                   {-0.125f, 0, -0.5f}, {-0.125f, 0, 0}, {-0.5f, 0, 0}};
// The same shaft as the arrow's, but widening to a straight front edge at z = 0.5 instead of a
// tip.
constexpr Vector3 BlockingPoints[] = {{0.5f, 0, 0.5f},     {0.125f, 0, 0.125f},  {0.125f, 0, -0.5f},
                                      {-0.125f, 0, -0.5f}, {-0.125f, 0, 0.125f}, {-0.5f, 0, 0.5f}};
// Lies in the xy plane, unlike the other outlines, and so stands upright when not rotated.
constexpr Vector3 SquarePoints[] = {{0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}, {-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}};
constexpr Vector3 TrianglePoints[] = {{0, 0, 0.5f}, {0.5f, 0, -0.5f}, {-0.5f, 0, -0.5f}};

// The remainder closes the shape: of seven points, the last is joined to point 0. `scale` acts on
// the points before the matrix does.
void drawOutline(Outline points, const Matrix4& matrix, float scale = 1) {
    for (size_t i = 0; i < points.size(); ++i)
        Gizmos::DrawLine(matrix.point(points[i] * scale), matrix.point(points[(i + 1) % points.size()] * scale));
}

// Raises zero and negative sizes to the smallest positive float, so that a pose is neither
// flattened to a scale of zero nor mirrored.
float atLeastSomething(float size) { return std::max(size, std::numeric_limits<float>::denorm_min()); }

Matrix4 evenPose(const Vector3& position, const Quaternion& rotation, float size) {
    return Matrix4::pose(position, rotation, Vector3::one * size);
}

// Each arm reaches `size` to both sides of the point, so a line is twice that long.
void drawArms(const Vector3& point, float size, const Vector3& forward, const Vector3& up, const Vector3& right) {
    for (const Vector3& arm : {forward, up, right}) Gizmos::DrawLine(point + arm * size, point - arm * size);
}

// `x` and `y` span the plane of the ring and already carry the radius; unequal lengths would give
// an ellipse.
void drawRing(const Vector3& position, const Vector3& x, const Vector3& y, int steps) {
    for (int i = 0; i < steps; ++i) {
        const auto at = [&](int step) {
            const float angle = float(step) * MathfExtensions::PI2 / float(steps);
            return position + x * std::cos(angle) + y * std::sin(angle);
        };
        Gizmos::DrawLine(at(i + 1), at(i));
    }
}

}  // namespace

void DrawCross(const Vector3& point, float size) {
    drawArms(point, size, Vector3::forward, Vector3::up, Vector3::right);
}
void DrawCross(const SceneObject& transform, float size) {
    drawArms(transform.position(), size, transform.forward(), transform.up(), transform.right());
}
void DrawCross(std::span<const Vector3> points, float size) {
    for (const Vector3& point : points) DrawCross(point, size);
}

void DrawAxis(const SceneObject& transform, float scale) {
    const std::pair<Color, Vector3> axes[] = {
        {Color::blue, transform.forward()}, {Color::green, transform.up()}, {Color::red, transform.right()}};
    for (const auto& [color, axis] : axes) {
        // This changes the shared colour, so a caller who needs another one afterwards has to set
        // it again.
        Gizmos::current().color = color;
        Gizmos::DrawRay(transform.position(), axis * scale);
    }
}

void DrawLineArray(std::span<const Vector3> points) {
    // Starting at 1 means that an empty list or a single point draws nothing. The line is left
    // open, unlike an outline.
    for (size_t i = 1; i < points.size(); ++i) Gizmos::DrawLine(points[i - 1], points[i]);
}

void DrawDashedLine(const Vector3& p1, const Vector3& p2, float dashLength, float gapLength) {
    const float size = distance(p1, p2);
    // Written as a negation so that a NaN length also ends in a solid line, as do zero, negative
    // lengths and dashes longer than the whole.
    if (!(dashLength > 0 && dashLength <= size)) return Gizmos::DrawLine(p1, p2);
    // The dash is shortened until a whole number of them makes up the line. For a length of 10 and
    // dashes of 3, ceil(3.33) is 4 and the dash 2.5; with a gap of 1 the step is 3.5, and dashes
    // start at 0, 3.5 and 7.
    const float dash = size / std::ceil(size / dashLength), step = dash + (gapLength == 0 ? dashLength : gapLength);
    const Vector3 way = (p2 - p1).normalized();
    // The bound keeps the last dash from running past `p2`. A negative gap can make the step zero
    // or less, and without the second condition the loop would not end.
    for (float s = 0; s <= size - dash && step > 0; s += step) Gizmos::DrawLine(p1 + way * s, p1 + way * (s + dash));
}

void DrawBounds(const engine::Bounds& box) {
    // The bits of the number choose the side on each axis: 1 for x, 2 for y, 4 for z. Corner 5 is
    // thus at +x, -y, +z.
    const auto corner = [&](int i) {
        return box.center + scaled(box.extents, Vector3(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1));
    };
    for (int i = 0; i < 8; ++i)
        for (int axis : {1, 2, 4})
            if (!(i & axis)) Gizmos::DrawLine(corner(i), corner(i | axis));
}

void DrawQZRect(const Tessera::QZRect& rect) {
    for (const Tessera::QZLine2D& side : rect.Sides())
        Gizmos::DrawLine({side.a.x, side.a.y, 0}, {side.b.x, side.b.y, 0});
}

void DrawArrow(const Vector3& position, const Quaternion& rotation, float size) {
    size = atLeastSomething(size);
    // Size goes in twice, through the pose and through the outline: at size 2 the tip is 0.5 * 2 *
    // 2 = 2 from the position. DrawSquare and DrawBlock pass it only to the pose.
    drawOutline(ArrowPoints, evenPose(position, rotation, size), size);
}
void DrawTriangle(const Vector3& position, const Quaternion& rotation, float size) {
    size = atLeastSomething(size);
    drawOutline(TrianglePoints, evenPose(position, rotation, size), size);
}
void DrawSquare(const Vector3& position, const Quaternion& rotation, float size) {
    drawOutline(SquarePoints, evenPose(position, rotation, atLeastSomething(size)));
}
void DrawBlock(const Vector3& position, const Quaternion& rotation, float size) {
    drawOutline(BlockingPoints, evenPose(position, rotation, atLeastSomething(size)));
}
void DrawArrow(const Matrix4& matrix) { drawOutline(ArrowPoints, matrix); }
void DrawTriangle(const Matrix4& matrix) { drawOutline(TrianglePoints, matrix); }
void DrawBlock(const Matrix4& matrix) { drawOutline(BlockingPoints, matrix); }

void DrawCircleArray(const SceneObject& transform, float drawScale, int direction, int count, bool arrow) {
    const engine::Collider* collider = transform.component<engine::Collider>();
    // A count of zero would divide by zero below, and a negative one would make the step negative
    // and the loop endless.
    if (!collider || count <= 0) return;
    const engine::Bounds box = collider->bounds();
    // Takes a unit circle to an ellipse around the box centre, with the extents in x and z as its
    // radii.
    const Matrix4 ring = Matrix4::pose(box.center, transform.rotation(), box.extents);
    const float step = MathfExtensions::PI2 / float(count);
    for (float angle = 0; angle <= MathfExtensions::PI2; angle += step) {
        // Sine on x and cosine on z make the first marker lie along the object's forward axis.
        const Vector3 place = ring.point({std::sin(angle), 0, std::cos(angle)}), inwards = box.center - place;
        const Vector3 up = transform.up();
        // The cross product is at right angles to both the way inwards and up, so it runs along
        // the ring. For an unrotated object the marker in front points to +x, the way in which the
        // angle grows.
        const Quaternion turn = direction == 0   ? Quaternion::look(-inwards, up)
                                : direction == 1 ? Quaternion::look(inwards, up)
                                                 : Quaternion::look(cross(inwards, up));
        // Any other direction uses the pose of the ring itself, so the shape lies on the box
        // centre, stretched by the extents.
        const bool known = direction >= 0 && direction <= 2;
        drawOutline(arrow ? Outline(ArrowPoints) : Outline(BlockingPoints),
                    known ? evenPose(place, turn, drawScale) : ring);
    }
}

void DrawWireSquare(const Vector3& position, const Vector3& extents) {
    // The extents are whole side lengths and their y is ignored. At the origin, with 4 in x and 2
    // in z, the corners are (-2, 0, -1) and (2, 0, 1); two sides start from each.
    const Vector3 x{extents.x, 0, 0}, z{0, 0, extents.z}, near = position - (x + z) * 0.5f, far = near + x + z;
    for (const Vector3& side : {x, z}) {
        Gizmos::DrawRay(near, side);
        Gizmos::DrawRay(far, -side);
    }
}

void DrawWireSquareXY(const Vector3& position, const Vector3& extents, const SceneObject* transform) {
    const Vector3 right = transform ? transform->right() : Vector3::right,
                  up = transform ? transform->up() : Vector3::up;
    for (const Vector3& side : {scaled(right, extents), scaled(up, extents)}) {
        Gizmos::DrawRay(position - extents * 0.5f, side);
        Gizmos::DrawRay(position + extents * 0.5f, -side);
    }
}

void DrawWireCircle(const Vector3& position, float radius) {
    // A radius of 0 is left out, as it would give only lines without length. Eight steps make this
    // an octagon; the one on the ground has 24.
    if (radius != 0) drawRing(position, Vector3::right * radius, Vector3::up * radius, 8);
}
void DrawWireCircleXZ(const Vector3& position, float radius) {
    if (radius != 0) drawRing(position, Vector3::right * radius, Vector3::forward * radius, 24);
}

void DrawPlane(const Vector3& position, const Vector3& normal, float scale) {
    Gizmos::DrawRay(position, normal * (scale * 0.1f));
}

void DrawWireCapsule(const Vector3& first, float firstRadius, const Vector3& second, float secondRadius) {
    Gizmos::DrawWireSphere(first, firstRadius);
    Gizmos::DrawWireSphere(second, secondRadius);
    const Vector3 way = (second - first).normalized(), side = cross(first, way);
    // Each direction is used with both signs, so four lines join the spheres. Each end is offset
    // by its own radius, so the lines draw together towards the smaller sphere.
    for (const Vector3& out : {side.normalized(), cross(way, side).normalized()}) {
        Gizmos::DrawLine(first + out * firstRadius, second + out * secondRadius);
        Gizmos::DrawLine(first - out * firstRadius, second - out * secondRadius);
    }
}

}  // namespace game::GizmoExtensions
