/*
 * Checks QZSphere and QZTriangle3D on shapes simple enough to work out by hand, mainly a
 * right-angled triangle with legs of 4 in the plane z = 0. Closest points come first, since the
 * test of a sphere against a triangle depends on the same distances. After that come containment,
 * the circle through the corners, cuts by lines, and the order in which corners are written.
 * Corners that lie on one line are tried where they could break a formula.
 */
#include "toolkit/geometry/shapes/QZTriangle3D.h"

#include <gtest/gtest.h>

#include "toolkit/geometry/shapes/QZSphere.h"

namespace Tessera {
namespace {

using engine::Vector3;

TEST(QZSphere, TellsWhereARayPassesThrough) {
    // Distances are real lengths although the ray's direction has length 3. The crossing nearer to
    // the start comes first and a negative value lies behind it: from z = 5 the sphere's surface
    // is met at -4 and -6. From the centre, where both are 1 away, the one ahead leads.
    const struct {
        const char* name;
        Vector3 from;
        bool hits;
        float first, second;
    } rows[] = {
        {"ahead", {0, 0, -5}, true, 4, 6},
        {"from inside", {0, 0, 0}, true, 1, -1},
        {"behind", {0, 0, 5}, true, -4, -6},
        {"beside", {2, 0, -5}, false, 0, 0},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        const auto hit = QZSphere().IntersectRayDistance({row.from, {0, 0, 3}});
        ASSERT_EQ(hit.has_value(), row.hits);
        if (hit) { EXPECT_EQ(*hit, (std::array{row.first, row.second})); }
    }
    const float half = engine::kPi;
    // Equal places must give exactly 0, which an arc cosine of a value rounded to just above 1
    // would not. Angles are in radians, so half way round a sphere of radius 2 is 2 * pi.
    EXPECT_EQ(QZSphere().SurfaceDistanceBetween({1, 0.5f}, {1, 0.5f}), 0);
    EXPECT_NEAR(QZSphere(2).SurfaceDistanceBetween({0, 0}, {half, 0}), 2 * half, 1e-6);
}

TEST(QZTriangle3D, FindsTheClosestPointOfItsSurface) {
    // The corners of flat lie on one line, so it has no normal to project along, and the answer
    // must come from its edges.
    const QZTriangle3D triangle({0, 0, 0}, {4, 0, 0}, {0, 4, 0}), flat({0, 0, 0}, {4, 0, 0}, {2, 0, 0});
    const struct {
        const char* name;
        const QZTriangle3D& triangle;
        Vector3 from, closest;
    } rows[] = {
        {"above the middle", triangle, {1, 1, 5}, {1, 1, 0}},
        {"beyond a side", triangle, {-2, 1, 3}, {0, 1, 0}},
        {"beyond the slanted side", triangle, {3, 3, 1}, {2, 2, 0}},
        {"beyond a corner", triangle, {9, -1, 0}, {4, 0, 0}},
        {"without a surface", flat, {3, 2, 0}, {3, 0, 0}},
    };
    for (const auto& row : rows)
        EXPECT_LT(distance(row.triangle.ClosestPointOnSurface(row.from), row.closest), 1e-5f) << row.name;

    Vector3 foot;
    // The triangle's closest point is {1, 1, 0}. It is 0.5 from the first centre and 1.5 from the
    // second, on either side of radius 1.
    EXPECT_TRUE(QZSphere({1, 1, 0.5f}, 1).IntersectSphereTriangle(triangle, foot));
    EXPECT_FALSE(QZSphere({1, 1, 1.5f}, 1).IntersectSphereTriangle(triangle, foot));
}

TEST(QZTriangle3D, ContainsItsEdges) {
    const QZTriangle3D triangle({0, 0, 0}, {4, 0, 0}, {0, 4, 0});
    // Height above the plane is ignored, as {1, 1, 9} shows, and corners and edges count as
    // inside. {2.1, 2, 0} is just out, because the slanted side lies where x + y is 4.
    for (const Vector3& in : {Vector3{0, 0, 0}, {2, 0, 0}, {1, 1, 9}}) EXPECT_TRUE(triangle.ContainsPoint(in));
    for (const Vector3& out : {Vector3{-0.1f, 0, 0}, {2.1f, 2, 0}}) EXPECT_FALSE(triangle.ContainsPoint(out));
    const Vector3 inside{1, 2, 0};
    EXPECT_LT(distance(triangle.FromBarycentric(triangle.ToBarycentric(inside)), inside), 1e-5f);
}

TEST(QZTriangle3D, HasACircleThroughItsCorners) {
    // The circle is the one seen along z: the corners' heights of 1, 2 and 3 change neither its
    // centre nor its radius. {2, 2} is exactly sqrt(2) from {1, 1}, and the rim counts as inside.
    QZTriangle3D triangle({0, 0, 1}, {2, 0, 2}, {0, 2, 3});
    EXPECT_TRUE(triangle.CircumCircle({2, 2, 0}));
    EXPECT_FALSE(triangle.CircumCircle({2.1f, 2, 0}));
    EXPECT_EQ(triangle.circumcenter, Vector3(1, 1, 0));
    EXPECT_FLOAT_EQ(triangle.radius, std::sqrt(2.0f));
    // Three corners on one line have no such circle, so even a corner itself is refused.
    EXPECT_FALSE(QZTriangle3D({0, 1, 0}, {2, 1, 0}, {5, 1, 0}).CircumCircle({2, 1, 0}));
}

TEST(QZTriangle3D, IsCutByLinesThroughItsEdges) {
    const QZTriangle3D triangle({0, 0, 0}, {4, 0, 0}, {0, 4, 0});
    EXPECT_TRUE(triangle.IntersectsLine({{1, -1, 0}, {1, 1, 0}}, false));
    EXPECT_FALSE(triangle.IntersectsLine({{5, -1, 0}, {5, 1, 0}}, true));
    EXPECT_TRUE(triangle.IntersectsTriangle({{1, -1, 0}, {1, 1, 0}, {2, -1, 0}}, false));
}

TEST(QZTriangle3D, WritesItselfAsAFace) {
    QZTriangle3D triangle({0, 0, 0}, {1, 0, 0}, {0, 1, 0});
    std::vector<Vector3> corners(6);
    // The second argument is the index of the first corner to write, and the corners go in as c,
    // b, a. The three entries before it must stay untouched.
    triangle.GetVertexArray(corners, 3);
    EXPECT_EQ(corners, (std::vector<Vector3>{{}, {}, {}, {0, 1, 0}, {1, 0, 0}, {0, 0, 0}}));
    // Copied first, because the flip changes the triangle in place: a and c trade places and the
    // normal turns round.
    const Vector3 normal = triangle.normal;
    EXPECT_EQ(triangle.FlipVertexOrder().normal, -normal);
    EXPECT_EQ(triangle.a, Vector3(0, 1, 0));
}

}  // namespace
}  // namespace Tessera
