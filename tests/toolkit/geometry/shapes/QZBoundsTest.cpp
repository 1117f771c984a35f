/*
 * Checks the closest points, containment, overlaps and line hits of QZBounds, and the inside test
 * of QZTransformEnclosedArea, against positions worked out by hand. The fixture's volume() puts a
 * box or sphere into the test's scene and runs frames, and only then do the tests question it.
 * Most cases stand in tables whose row names are printed on a failure. Volumes made earlier in a
 * test stay in its scene beside the later ones.
 */
#include "toolkit/geometry/shapes/QZBounds.h"

#include "TestScene.h"
#include "toolkit/geometry/shapes/QZTransformEnclosedArea.h"

namespace Tessera {
namespace {

struct QZBoundsTest : testing::Test {
    // The values are set before the frames run, because a box answers from its old place until a
    // frame has ended. Extents are half sizes: centre 10 with extent 1 spans 9 to 11 in x.
    QZBounds& volume(BoundsType type, const Vector3& center, const Vector3& extents, float radius = 0) {
        auto* bounds = scene.add<QZBounds>({{"radius", radius}});
        bounds->type = type;
        bounds->setCenter(center);
        bounds->setExtents(extents);
        scene.frames();
        return *bounds;
    }
    TestScene scene;
};

TEST_F(QZBoundsTest, FindsTheClosestPointOfABox) {
    const QZBounds& box = volume(BoundsType::AABB, {10, 0, 0}, {1, 2, 3});
    // From inside, the answer lies on the nearest face: at {10.2, -1.9, 0} the faces are 0.8, 0.1
    // and 3 away in x, y and z, so y wins. On a tie x goes before y and y before z, and the exact
    // centre goes to the positive x face.
    const struct {
        const char* name;
        Vector3 from, closest;
    } rows[] = {
        {"beside one face", {15, 1, 2}, {11, 1, 2}},
        {"beyond a corner, towards the centre", {12, 4, 6}, {11, 2, 3}},
        {"beyond an edge, towards the centre", {10, 4, 6}, {10, 2, 3}},
        {"inside, nearest to x", {10.5f, 0, 0}, {11, 0, 0}},
        {"inside, nearest to y", {10.2f, -1.9f, 0}, {10.2f, -2, 0}},
        {"inside, nearest to z", {10.2f, 1, 2.9f}, {10.2f, 1, 3}},
        {"inside, nearest to z, farthest from x", {10, 1.5f, -2.9f}, {10, 1.5f, -3}},
        {"in the centre", {10, 0, 0}, {11, 0, 0}},
        {"inside, as near to x as to y", {10.5f, -1.5f, 0}, {11, -1.5f, 0}},
        {"inside, as near to y as to z", {10, 1.5f, 2.5f}, {10, 2, 2.5f}},
    };
    for (const auto& row : rows) EXPECT_EQ(box.GetClosestPointOnBounds(row.from), row.closest) << row.name;
    EXPECT_EQ(box.GetClosestPointInOrOnBounds({10.5f, 0, 0}), Vector3(10.5f, 0, 0));
    for (int i = 0; i < 50; ++i) EXPECT_TRUE(box.Contains(box.GetRandomPoint()));
}

TEST_F(QZBoundsTest, BoxesFollowAtTheEndOfTheFrame) {
    QZBounds& sphere = volume(BoundsType::Sphere, {}, {1, 1, 1}, 2);
    QZBounds& box = volume(BoundsType::AABB, {}, {1, 1, 1});
    // No frame runs after this move. The sphere's point test already uses the new centre, as 11.5
    // is 1.5 from 10, but its closest point is still measured from the old one. The box stays
    // round the origin and so misses its own object until the frame ends.
    for (QZBounds* each : {&sphere, &box}) each->setCenter({10, 0, 0});
    EXPECT_TRUE(sphere.Contains(Vector3{11.5f, 0, 0}));
    EXPECT_EQ(sphere.GetClosestPointOnBounds({0, 5, 0}), Vector3(0, 2, 0));
    EXPECT_FALSE(box.Contains(box.object()));
    scene.frames();
    EXPECT_TRUE(box.Contains(box.object()));
    // Seen from its very centre a sphere offers no direction, and the centre itself comes back.
    EXPECT_EQ(sphere.GetClosestPointOnBounds({10, 0, 0}), Vector3(12, 0, 0) - Vector3(2, 0, 0));
}

TEST_F(QZBoundsTest, TellsWhatOverlaps) {
    using enum BoundsType;
    const QZBounds& box = volume(AABB, {}, {1, 1, 1});
    // Touching counts as overlapping. The sphere off the corner is 0.9 * sqrt(3), about 1.56, from
    // {1, 1, 1}, so radius 1 misses, although a box drawn round that sphere would overlap.
    const struct {
        const char* name;
        BoundsType type;
        Vector3 center;
        bool overlaps;
    } rows[] = {
        {"boxes that touch", AABB, {2, 0, 0}, true},
        {"boxes apart", AABB, {2.1f, 0, 0}, false},
        {"sphere at the face", Sphere, {1.9f, 0, 0}, true},
        {"sphere off the corner", Sphere, {1.9f, 1.9f, 1.9f}, false},
        {"sphere inside", Sphere, {0.1f, 0, 0}, true},
    };
    for (const auto& row : rows) {
        const QZBounds& other = volume(row.type, row.center, {1, 1, 1}, 1);
        EXPECT_EQ(box.Contains(other), row.overlaps) << row.name;
        EXPECT_EQ(other.Contains(box), row.overlaps) << row.name;
    }
}

TEST_F(QZBoundsTest, TellsWhereALineMeetsIt) {
    const QZBounds& box = volume(BoundsType::AABB, {}, {1, 1, 1});
    const QZBounds& sphere = volume(BoundsType::Sphere, {}, {}, 1);
    // A box takes the line as a ray that runs on past its end, a sphere takes it as a segment that
    // stops there. The sphere's hit is the point of the line closest to its centre, not the place
    // of entry.
    const struct {
        const char* name;
        const QZBounds& volume;
        QZLine3D line;
        bool meets;
        Vector3 hit;
    } rows[] = {
        {"box, beyond the end", box, {{-5, 0.5f, 0}, {-4, 0.5f, 0}}, true, {-1, 0.5f, 0}},
        {"box, behind the start", box, {{-4, 0, 0}, {-5, 0, 0}}, false, {}},
        {"box, beside", box, {{-5, 2, 0}, {5, 2, 0}}, false, {}},
        {"sphere, at the closest point", sphere, {{-5, 0.5f, 0}, {5, 0.5f, 0}}, true, {0, 0.5f, 0}},
        {"sphere, beyond the end", sphere, {{-5, 0, 0}, {-4, 0, 0}}, false, {}},
    };
    for (const auto& row : rows) {
        Vector3 hit;
        EXPECT_EQ(row.volume.Contains(row.line, hit), row.meets) << row.name;
        EXPECT_EQ(hit, row.hit) << row.name;
    }
}

TEST(QZTransformEnclosedArea, IsOpenBetweenItsEnds) {
    TestScene scene;
    auto* area = scene.add<QZTransformEnclosedArea>();
    // The corners form three sides, at x = 0, z = 4 and x = 4, and nothing closes z = 0. That is
    // why {2, 0, -5} still counts as inside. Heights play no part, neither the 9 of a corner nor
    // the 50 of a point.
    for (const Vector3& corner : {Vector3{0, 0, 0}, {0, 9, 4}, {4, 0, 4}, {4, 0, 0}}) {
        area->transforms.push_back(scene.object("corner"));
        area->transforms.back()->setPosition(corner);
    }
    area->inside = scene.object("inside");
    area->inside->setPosition({2, 0, 2});
    const struct {
        Vector3 point;
        bool inside;
    } rows[] = {{{1, 50, 1}, true}, {{-1, 0, 1}, false}, {{2, 0, 5}, false}, {{2, 0, -5}, true}};
    for (const auto& row : rows) EXPECT_EQ(area->IsInside(row.point), row.inside) << row.point.x << ' ' << row.point.z;
}

}  // namespace
}  // namespace Tessera
