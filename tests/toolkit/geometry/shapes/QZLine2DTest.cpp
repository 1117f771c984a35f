/*
 * Checks the plane segment QZLine2D, the space segment QZLine3D and the turned rectangle QZRect
 * with small whole numbers, so that most results can be compared exactly. The tables lean on the
 * degenerate cases: parallel lines, segments on one line, and segments shrunk to a point. Results
 * that come back through a reference are compared after a miss too, where they must still be zero.
 */
#include "toolkit/geometry/shapes/QZLine2D.h"

#include <gtest/gtest.h>

#include "toolkit/geometry/shapes/QZLine3D.h"
#include "toolkit/geometry/shapes/QZRect.h"

namespace Tessera {
namespace {

using engine::Vector2;
using engine::Vector3;

TEST(QZLine2D, MeetsAnotherSegment) {
    // When two segments share a stretch, the point reported is the first shared one on the way
    // along the other segment. With one from 0 to 2 and other from 3 to 1 that is 2, and with
    // other from 1 to 3 it is 1.
    const struct {
        const char* name;
        QZLine2D one, other;
        bool meets;
        Vector2 at;
    } rows[] = {
        {"crossing", {{0, 0}, {2, 2}}, {{0, 2}, {2, 0}}, true, {1, 1}},
        {"parallel", {{0, 0}, {1, 0}}, {{0, 1}, {1, 1}}, false, {}},
        {"sharing a stretch", {{0, 0}, {2, 0}}, {{1, 0}, {3, 0}}, true, {1, 0}},
        {"sharing a stretch, one turned round", {{0, 0}, {2, 0}}, {{3, 0}, {1, 0}}, true, {2, 0}},
        {"upright, sharing a stretch", {{0, 3}, {0, 1}}, {{0, 0}, {0, 2}}, true, {0, 1}},
        {"upright, one above the other", {{0, 0}, {0, 1}}, {{0, 2}, {0, 3}}, false, {}},
        {"on one line, apart", {{0, 0}, {1, 1}}, {{2, 2}, {3, 3}}, false, {}},
        {"a point on the line", {{1, 0}, {1, 0}}, {{0, 0}, {2, 0}}, true, {1, 0}},
        {"a point beside the line", {{1, 1}, {1, 1}}, {{0, 0}, {2, 0}}, false, {}},
        {"two points", {{1, 1}, {1, 1}}, {{1, 2}, {1, 2}}, false, {}},
        {"the same point", {{1, 1}, {1, 1}}, {{1, 1}, {1, 1}}, true, {1, 1}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        Vector2 at;
        EXPECT_EQ(row.one.GetIntersection(row.other, at), row.meets);
        EXPECT_EQ(at, row.at);
        // Swapped round, only the yes or no has to agree, because the point for a shared stretch
        // depends on which segment is the argument.
        EXPECT_EQ(row.other.Intersects(row.one), row.meets);
    }
}

TEST(QZLine2D, KnowsItsSides) {
    const QZLine2D line{{0, 0}, {2, 0}};
    EXPECT_TRUE(line.IsLeft({1, 1}));
    EXPECT_FALSE(line.IsLeft({1, 0}));
    // The normal has length 1 and points to the right of the direction from a to b, away from the
    // side that IsLeft accepts. A point on the line is not left of it.
    EXPECT_EQ(line.Normal(), Vector2(0, -1));
    // Distance is taken to the segment, not to the endless line: {3, 0} is 1 past the end at {2,
    // 0}.
    EXPECT_EQ(line.LineToPointDistance({3, 0}), 1);
    EXPECT_EQ((QZLine2D{{1, 1}, {1, 1}}.LineToPointDistance({1, 3})), 2);
}

TEST(QZLine3D, FindsTheClosestPointAndTheFirstCrossing) {
    const QZLine3D line{{0, 0, 0}, {4, 0, 0}};
    const struct {
        Vector3 from, closest;
    } rows[] = {{{9, 1, 0}, {4, 0, 0}}, {{2, 5, 5}, {2, 0, 0}}, {{-1, 0, 0}, {0, 0, 0}}};
    for (const auto& row : rows) EXPECT_EQ(line.ClosestPointTo(row.from), row.closest);
    EXPECT_EQ((QZLine3D{{1, 1, 1}, {1, 1, 1}}.ClosestPointTo({5, 5, 5})), Vector3(1, 1, 1));

    // The first crossing is the one nearest to the start of the line, whatever the order in the
    // array: x = 1 wins over x = 3. The result points into the caller's array, so it lives no
    // longer than that array.
    const QZLine3D segments[] = {{{3, -1, 0}, {3, 1, 0}}, {{0, 1, 0}, {4, 1, 0}}, {{1, -1, 0}, {1, 1, 0}}};
    Vector3 at;
    EXPECT_EQ(QZLine3D::FindFirstIntersection(line, segments, at), &segments[2]);
    EXPECT_EQ(at, Vector3(1, 0, 0));
    EXPECT_EQ(QZLine3D::FindFirstIntersection(line, {&segments[1], 1}, at), nullptr);
}

TEST(QZRect, ContainsWhatIsStrictlyInside) {
    // A rectangle is given by its centre, width, height and angle in degrees, and a negative width
    // acts like a positive one. Turned by 45 degrees, its sides lie where |x| + |y| is sqrt(2),
    // about 1.41, so {0, 1.2} is inside and {0.9, 0.9} is not.
    const QZRect upright(0, 0, 2, 2, 0), turned(0, 0, 2, 2, 45), negative(0, 0, -2, 2, 0);
    const struct {
        const QZRect& rect;
        Vector2 point;
        bool inside;
    } rows[] = {
        {upright, {0.5f, 0.5f}, true}, {upright, {1, 0}, false},      {upright, {2, 0}, false},
        {turned, {0, 1.2f}, true},     {turned, {0.9f, 0.9f}, false}, {negative, {0.5f, 0.5f}, true},
    };
    for (const auto& row : rows) EXPECT_EQ(row.rect.Contains(row.point), row.inside) << row.point.x << row.point.y;
    EXPECT_NEAR(turned.GetBoundingRect().Width, std::sqrt(8.0f), 1e-5);

    Vector2 first;
    QZLine2D side;
    EXPECT_TRUE(upright.Intersects({{-3, 0}, {3, 0}}, first, side));
    EXPECT_EQ(first, Vector2(-1, 0));
    // The left side starts at its upper corner and the upper side at its right one, so the sides
    // run counterclockwise.
    EXPECT_EQ(side.a, Vector2(-1, 1));
    EXPECT_EQ(upright.GetClosestSide({0, 5}).a, Vector2(1, 1));
}

}  // namespace
}  // namespace Tessera
