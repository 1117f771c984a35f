/*
 * Checks vector helpers: lengths, grids, paths, crossings, angles and places found by distances.
 * Most tests are tables of plain inputs with results that can be checked on paper. Much of the
 * weight lies on edge cases such as empty lists, zero vectors, parallel lines and segments that
 * only touch. Several functions return whether or how often something was found and write the
 * place into arguments, so both are checked.
 */
#include "toolkit/geometry/numbers/VectorExtensions.h"

#include <gtest/gtest.h>

#include "toolkit/geometry/numbers/Vector2Extensions.h"
#include "toolkit/geometry/numbers/Vector3Extensions.h"
#include "toolkit/geometry/numbers/Vector4Extensions.h"

namespace Tessera {
namespace {

using V2 = Vector2Extensions;
using V3 = Vector3Extensions;
using engine::Vector2;
using engine::Vector3;

TEST(VectorExtensions, LimitsLengths) {
    // A zero vector has no direction to be stretched along, so it stays zero although the minimum
    // is 2.
    const struct { float length, clamped; } rows[] = {{0, 0}, {1, 2}, {3, 3}, {7, 5}};
    for (const auto& row : rows) EXPECT_EQ(V3::Clamp({0, row.length, 0}, 2, 5), Vector3(0, row.clamped, 0));
}

TEST(VectorExtensions, SnapsToMultiples) {
    // On a grid of 5, 7 goes back to 5 and 8 on to 10. The tie at 7.5 goes up. The third grid size
    // of 0 in the next check must not lead to a division by zero.
    const struct { float place, delta; } rows[] = {{7, -2}, {8, 2}, {7.5f, 2.5f}, {-1, 1}, {-4, -1}, {-5, 0}, {5, 0}};
    for (const auto& row : rows) {
        EXPECT_EQ(V3::GetDeltaToNearest({row.place, 0, 0}, {5, 5, 0}), Vector3(row.delta, 0, 0)) << row.place;
        EXPECT_EQ(Vector4Extensions::GetDeltaToNearest({0, 0, 0, row.place}, {5, 5, 5, 5}).w, row.delta) << row.place;
    }
}

TEST(VectorExtensions, MeasuresPaths) {
    const std::vector<Vector3> path{{0, 0, 0}, {1, 0, 0}, {2, 0, 0}, {3, 0, 0}};
    const struct {
        float length;
        // The result is the first point at which the path has reached the length: 1.5 lies between
        // points 1 and 2 and gives 2. Lengths beyond the path give its last point, and an empty
        // path gives -1.
        int index;
    } rows[] = {{-1, 0}, {0, 0}, {1, 1}, {1.5f, 2}, {99, 3}};
    for (const auto& row : rows) EXPECT_EQ(V3::GetIndexToLength(path, row.length), row.index) << row.length;
    EXPECT_EQ(V3::GetIndexToLength({}, 1), -1);
    EXPECT_EQ(V3::CalculateTotalLength(path), 3);
    EXPECT_EQ(V3::GetMax(path), path[3]);
    // With no elements the minimum is the largest value, so that any real element would be
    // smaller.
    EXPECT_EQ(V2::GetMin(V2::List{}), V2::MaxValue);
    EXPECT_EQ(V3::ToStringBetter({1, 2.5f, -3}), "(1,2.5,-3)");
}

TEST(Vector2Extensions, FindsWhereSegmentsCross) {
    const struct {
        const char* name;
        Vector2 a, b, c, d;
        bool crosses;
        Vector2 at;
    } rows[] = {
        {"across", {1, -1}, {1, 1}, {0, 0}, {2, 0}, true, {1, 0}},
        {"across, the other way round", {0, 0}, {2, 0}, {1, 1}, {1, -1}, true, {1, 0}},
        {"common end", {0, 0}, {1, 1}, {1, 1}, {2, 0}, true, {1, 1}},
        {"parallel", {0, 0}, {1, 0}, {0, 1}, {1, 1}, false, {}},
        {"on one line", {0, 0}, {2, 0}, {1, 0}, {3, 0}, false, {}},
        {"past the end", {0, 0}, {2, 2}, {2, 0}, {1.5f, 0.5f}, false, {}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        Vector2 at;
        EXPECT_EQ(V2::LineIntersection(row.a, row.b, row.c, row.d, at), row.crosses);
        EXPECT_EQ(at, row.at);
    }
    Vector3 at{7, 7, 7};
    EXPECT_TRUE(V2::LineIntersectionXZ({1, 0, -1}, {1, 5, 1}, {0, 9, 0}, {2, 9, 0}, at));
    // Only x and z are written: the heights 5 and 9 are ignored and the 7 stays as it was.
    EXPECT_EQ(at, Vector3(1, 7, 0));
}

TEST(Vector2Extensions, FindsWhereALineMeetsACircle) {
    const struct {
        Vector2 a, b;
        int count;
        Vector2 first, second;
    } rows[] = {
        {{-2, 0}, {2, 0}, 2, {1, 0}, {-1, 0}},
        {{-1, 1}, {1, 1}, 1, {0, 1}, {}},
        {{-1, 2}, {1, 2}, 0, {}, {}},
        {{0, 0}, {0, 0}, 0, {}, {}},
    };
    for (const auto& row : rows) {
        Vector2 first, second;
        EXPECT_EQ(V2::FindLineCircleIntersections(0, 0, 1, row.a, row.b, first, second), row.count);
        if (row.count > 0) { EXPECT_EQ(first, row.first); }
        if (row.count > 1) { EXPECT_EQ(second, row.second); }
        // NaN marks an intersection that does not exist, so it cannot be mistaken for a real
        // place.
        if (row.count < 2) { EXPECT_TRUE(std::isnan(second.x)); }
    }
}

TEST(Vector2Extensions, MeasuresBetweenSegments) {
    const struct {
        Vector2 a, b, c, d;
        float apart;
        Vector2 onFirst, onSecond;
    } rows[] = {
        {{0, 0}, {2, 2}, {0, 2}, {2, 0}, 0, {1, 1}, {1, 1}},
        {{0, 0}, {2, 0}, {1, 3}, {1, 1}, 1, {1, 0}, {1, 1}},
        {{0, 0}, {2, 0}, {0, 1}, {2, 1}, 1, {0, 0}, {0, 1}},
        {{0, 0}, {0, 0}, {3, 4}, {3, 4}, 5, {0, 0}, {3, 4}},
    };
    for (const auto& row : rows) {
        Vector2 onFirst, onSecond;
        EXPECT_EQ(V2::LineToLineDistance(row.a, row.b, row.c, row.d, onFirst, onSecond), row.apart);
        EXPECT_EQ(onFirst, row.onFirst);
        EXPECT_EQ(onSecond, row.onSecond);
    }
}

TEST(Vector3Extensions, SignsAnglesAndSnapsDirections) {
    // Turning from x towards y is positive, the other way round negative.
    EXPECT_FLOAT_EQ(V3::AngleBetterZ({1, 0, 0}, {0, 1, 0}), 90);
    EXPECT_FLOAT_EQ(V3::AngleBetterZ({0, 1, 0}, {1, 0, 0}), -90);
    EXPECT_EQ(V3::AngleBetterZ({0, 0, 0}, {1, 0, 0}), 0);

    const struct {
        Vector3 from;
        float angle;
        Vector3 to;
    } rows[] = {
        {{2, 0.1f, 0}, 90, {1, 0, 0}},
        {{0.1f, 1, 0}, 90, {0, 1, 0}},
        {{0.1f, -1, 0}, 90, {0, -1, 0}},
        {{0, 1, 0.9f}, 45, {0, 0.70710678f, 0.70710678f}},
    };
    for (const auto& row : rows)
        EXPECT_LT(distance(V3::SnapTo(row.from, row.angle), row.to * row.from.length()), 1e-5f);
    // An angle of 0 means no snapping.
    EXPECT_EQ(V3::SnapTo({1, 2, 3}, 0), Vector3(1, 2, 3));
}

TEST(Vector3Extensions, FindsWhereLinesMeetInSpace) {
    const struct {
        const char* name;
        Vector3 start, way;
        bool ends, meets;
    } rows[] = {
        {"in the middle", {1, -1, 0}, {0, 5, 0}, false, true},
        {"far along the endless one", {1, 9, 0}, {0, 1, 0}, false, true},
        {"at the start of the other", {1, 0, 0}, {0, 1, 0}, false, false},
        {"at the start, which counts", {1, 0, 0}, {0, 1, 0}, true, true},
        {"past the end", {3, 0, 0}, {0, 1, 0}, true, false},
        {"parallel", {0, 1, 0}, {1, 0, 0}, true, false},
        {"above each other", {1, 0, 1}, {0, 1, 0}, true, false},
    };
    for (const auto& row : rows) {
        Vector3 at;
        EXPECT_EQ(V3::LineLineIntersection(at, {0, 0, 0}, {2, 0, 0}, row.start, row.way, 1e-5f, row.ends), row.meets)
            << row.name;
        if (row.meets) { EXPECT_EQ(at, Vector3(1, 0, 0)) << row.name; }
    }
}

TEST(Vector3Extensions, FindsAPlaceByThreeDistances) {
    const Vector3 place{1, 2, 3}, a{0, 0, 0}, b{4, 0, 0}, c{1, 5, 0};
    const auto size = [&](const Vector3& from) { return distance(from, place); };
    // All three centres lie in the plane z = 0, so the place and its mirror image at z = -3 have
    // the same distances, and both are returned.
    Vector3 first, second;
    ASSERT_EQ(V3::Trilateration(a, b, c, size(a), size(b), size(c), first, second), 2);
    EXPECT_LT(distance(first, place), 1e-4f);
    EXPECT_LT(distance(second, {1, 2, -3}), 1e-4f);

    const struct {
        const char* name;
        Vector3 a, b, c;
        float r1, r2, r3;
    } none[] = {
        {"too far apart", a, b, c, 1, 1, 1},
        {"the first two in one place", a, a, c, 1, 1, 5},
        {"all on one line", a, b, {2, 0, 0}, 3, 3, 2},
        {"the third out of reach", a, b, c, 3, 3, 99},
    };
    for (const auto& row : none) {
        EXPECT_EQ(V3::Trilateration(row.a, row.b, row.c, row.r1, row.r2, row.r3, first, second), 0) << row.name;
        // The successful call above left a place in first, so zero shows that a failed call resets
        // it.
        EXPECT_EQ(first, Vector3::zero) << row.name;
    }
}

}  // namespace
}  // namespace Tessera
