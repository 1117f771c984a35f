/*
 * Tests hulls and triangulations by properties that must hold for any input, not by stored
 * results. clouds() supplies point sets, many of them awkward: repeated points, points in a line,
 * points on one circle, and coordinates with rounding errors. leftOf and areaWithin measure the
 * results in double, independently of the code under test.
 */
#include <algorithm>
#include <cmath>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Random.h"
#include "toolkit/geometry/SoundMesh.h"
#include "toolkit/geometry/hulls/BuildMeshFromQZTriangle3D.h"
#include "toolkit/geometry/hulls/ConvexHull.h"
#include "toolkit/geometry/hulls/ConvexHull3D.h"
#include "toolkit/geometry/hulls/Triangulate.h"

namespace Tessera {

namespace {

struct Cloud {
    std::string name;
    std::vector<Vector2> points;
};

std::vector<Cloud> clouds() {
    // A fixed seed gives each test the same clouds.
    Random::seed(7);
    std::vector<Cloud> all{{"one point", {{1, 2}}},
                           {"one point twice", {{1, 2}, {1, 2}}},
                           {"a flat triangle", {{0, 0}, {10, 0}, {5, 0.01f}}},
                           {"an upright line from its middle", {{0, 1}, {0, 0}, {0, 2}}}};
    // Appends a cloud of count points; point gets the running index, which the random shapes
    // ignore.
    const auto add = [&](const char* name, int count, auto point) {
        all.push_back({name, {}});
        for (int i = 0; i < count; ++i) all.back().points.push_back(point(float(i)));
    };
    const auto whole = [](int end) { return float(Random::range(0, end)); };
    add("a level line", 9, [&](float) { return Vector2{whole(20), 3}; });
    // All 40 points lie on one circle, so many triangulations are equally good and rounding must
    // not make them overlap.
    add("a circle", 40, [](float i) { return Vector2{std::cos(i * kPi / 20), std::sin(i * kPi / 20)}; });
    // Tenths are not exact in float, so points that should lie in a line do so only nearly.
    add("a grid of tenths", 49, [](float i) { return Vector2{std::fmod(i, 7.0f), std::floor(i / 7)} * 0.1f; });
    for (int round = 0; round < 8; ++round) {
        add("scattered", 60, [](float) { return Random::insideUnitCircle() * 5; });
        // Near 1000 neighbouring floats are about 0.00006 apart, which coarsens the shape.
        add("far from the origin", 30, [](float) { return Vector2{1000, -500} + Random::insideUnitCircle(); });
        // 50 points on at most 49 places must repeat at least one.
        add("a grid with doubles", 50, [&](float) { return Vector2{whole(6), whole(6)}; });
        add("a slanted line", 9, [&](float) { return Vector2{2, 1} * whole(20); });
        add("a slanted grid", 50, [&](float) {
            return Vector2{0.3f, 0.1f} * whole(6) + Vector2{-0.1f, 0.7f} * whole(6);
        });
    }
    return all;
}

// Twice the signed area of triangle a, b, p: positive if p lies left of the way from a to b, 0 on
// the line. For (0,0), (1,0), (0,1) it is 1. A third coordinate is ignored.
template <class Point>
double leftOf(const Point& a, const Point& b, const Point& p) {
    return (double(b.x) - a.x) * (double(p.y) - a.y) - (double(b.y) - a.y) * (double(p.x) - a.x);
}

// Adds up a fan of triangles around the first corner, positive for counterclockwise outlines. The
// closing point adds a triangle of area 0, and an empty outline gives 0.
double areaWithin(const std::vector<Vector2>& outline) {
    double area = 0;
    for (size_t i = 1; i < outline.size(); ++i) area += leftOf(outline[0], outline[i - 1], outline[i]) / 2;
    return area;
}

}  // namespace

TEST(ConvexHull, IsClosedAndHasEveryPointToItsLeft) {
    for (const auto& [name, points] : clouds()) {
        SCOPED_TRACE(name);
        const auto hull = ConvexHull::ComputeHull(points);
        ASSERT_EQ(hull.front(), hull.back());
        for (size_t i = 1; i < hull.size(); ++i)
            for (const Vector2 point : points) ASSERT_GE(leftOf(hull[i - 1], hull[i], point), -1e-5);
        // Exact equality is right here, because the hull's corners are input points and not
        // computed ones.
        EXPECT_EQ(std::ranges::max(hull, {}, &Vector2::y).y, std::ranges::max(points, {}, &Vector2::y).y);
        EXPECT_EQ(std::ranges::max(hull, {}, &Vector2::x).x, std::ranges::max(points, {}, &Vector2::x).x);
    }
    const std::vector<Vector2> square{{0, 0}, {1, 0}, {1, 1}, {0, 1}, {0, 0}};
    // The hull starts at (0,0), runs counterclockwise and repeats its start; the point in the
    // middle is dropped.
    EXPECT_EQ(ConvexHull::ComputeHull({{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 1}, {1, 0}}), square);
    EXPECT_TRUE(ConvexHull::ComputeHull({}).empty());
}

TEST(ConvexHull, ASpiralComesToEachPlaceOnce) {
    for (const auto& [name, points] : clouds()) {
        const auto spiral = ConvexHull::ComputeSpiral(points);
        // The input may hold a place several times, the spiral must hold it once.
        for (const Vector2 point : points) ASSERT_EQ(std::ranges::count(spiral, point), 1) << name;
    }
}

TEST(Triangulate, CoversTheHullOnceAndLeavesEveryCircleEmpty) {
    for (const auto& [name, flat] : clouds()) {
        SCOPED_TRACE(name);
        std::vector<Vector3> points;
        // The third coordinate is tied to x, so a corner that lost its own z would show below.
        for (const Vector2 point : flat) points.push_back({point.x, point.y, point.x + 1});
        double area = 0;
        for (const QZTriangle3D& t : Triangulate::triangulate(points)) {
            // Triangles come out clockwise and never flat, hence the minus sign when areas are
            // added.
            ASSERT_LT(leftOf(t.a, t.b, t.c), 0);
            EXPECT_EQ(t.c.z, t.c.x + 1);
            area -= leftOf(t.a, t.b, t.c) / 2;
            for (const Vector3& p : points) {
                const auto lift = [&](const Vector3& v) {
                    return std::pow(double(v.x) - p.x, 2) + std::pow(double(v.y) - p.y, 2);
                };
                // The in-circle determinant. For a clockwise triangle it is negative if p lies
                // inside the circle and 0 if on it: (0,0), (0,1), (1,0) with p = (1,1) gives 2 - 1
                // - 1 = 0.
                ASSERT_GE(
                    lift(t.a) * leftOf(p, t.b, t.c) + lift(t.b) * leftOf(p, t.c, t.a) + lift(t.c) * leftOf(p, t.a, t.b),
                    -1e-9);
            }
        }
        // Equal area means no gap in the hull and no place covered twice.
        EXPECT_NEAR(area, areaWithin(ConvexHull::ComputeHull(flat)), 1e-4);
        // The caller's vector itself is sorted by x, so indices taken before the call no longer
        // hold.
        EXPECT_TRUE(std::ranges::is_sorted(points, {}, &Vector3::x));
    }
}

TEST(Triangulate, APointOnTheCircleIsInside) {
    TestScene scene;
    Vector3 circle;
    EXPECT_TRUE(Triangulate::circumCircle({2, 2, 0}, {{0, 0, 0}, {2, 0, 0}, {0, 2, 0}}, circle));
    // x and y are the centre, z the radius.
    expectNear(circle, {1, 1, std::sqrt(2.0f)});
    // Points in a line have no such circle: the answer is false, with a message in the log.
    EXPECT_FALSE(Triangulate::circumCircle({}, {{0, 0, 0}, {1, 0, 0}, {2, 0, 0}}, circle));
    EXPECT_TRUE(scene.logged("Points are coincident"));
}

TEST(ConvexHull3D, IsClosedFacesOutwardsAndHoldsAllPoints) {
    Random::seed(3);
    std::vector<Vector3> ball, lattice, flat;
    for (int i = 0; i < 81; ++i) {
        ball.push_back(Random::insideUnitSphere());
        // 27 places, each visited three times.
        lattice.push_back({float(i % 3), float(i / 3 % 3), float(i / 9 % 3)});
        flat.push_back({ball.back().x, 1, ball.back().z});
    }
    for (const auto& points : {ball, lattice}) {
        const ConvexHull3D hull(points);
        // Euler's formula for a closed surface of triangles; a tetrahedron has 4 corners and 2 * 4
        // - 4 = 4 faces.
        ASSERT_EQ(hull.triangles.size() / 3, 2 * hull.vertices.size() - 4);
        std::set<std::pair<int, int>> edges;
        for (size_t i = 0; i < hull.triangles.size(); i += 3) {
            const auto corner = [&](size_t k) { return hull.vertices.at(size_t(hull.triangles[i + k])); };
            const Vector3 outwards = cross(corner(1) - corner(0), corner(2) - corner(0));
            // No point may lie in front of a face, which also proves that the face looks outwards.
            for (const Vector3& point : points) ASSERT_LE(dot(outwards, point - corner(0)), 1e-5f);
            for (size_t k = 0; k < 3; ++k) edges.emplace(hull.triangles[i + k], hull.triangles[i + (k + 1) % 3]);
        }
        // Neighbouring faces run along their shared edge in opposite directions; an edge without
        // its reverse would border a hole.
        for (const auto& [from, to] : edges) EXPECT_TRUE(edges.contains({to, from}));
    }
    // Points in one plane, five equal points and two points enclose no volume.
    for (const auto& points : {flat, std::vector<Vector3>(5), std::vector<Vector3>(2)})
        EXPECT_TRUE(ConvexHull3D(points).triangles.empty());
}

TEST(BuildMeshFromQZTriangle3D, AFlattenedAxisHasTheCoordinateZero) {
    TestScene scene;
    auto* builder = scene.add<BuildMeshFromQZTriangle3D>({{"flattenX", true}});
    builder->UpdateMesh({{{0, 0, 0}, {3, 0, 1}, {0, 3, 0}}});
    expectSound(*builder->mesh);
    // The corners are stored in reverse order with x set to 0, so (3, 0, 1) becomes (0, 0, 1).
    EXPECT_EQ(builder->mesh->positions(), (std::vector<Vector3>{{0, 3, 0}, {0, 0, 1}, {0, 0, 0}}));
    EXPECT_EQ(builder->mesh->uv()[2], (Vector2{0, 1 / 3.0f}));
}

}  // namespace Tessera
