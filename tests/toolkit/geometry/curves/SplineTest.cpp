/*
 * Checks curves chosen by the number of points, movement along a path, and a few small helpers for
 * splines, rotation and random numbers. Tests that depend on frame time step a TestScene by fixed
 * amounts.
 */
#include "toolkit/geometry/curves/Spline.h"

#include "TestScene.h"
#include "toolkit/geometry/curves/HermiteSpline.h"
#include "toolkit/geometry/motion/Rotater.h"
#include "toolkit/geometry/numbers/QZRandom.h"

namespace Tessera {
namespace {

TEST(Spline, ChoosesTheCurveByTheNumberOfPoints) {
    const std::vector<Vector3> points{{0, 0, 0}, {1, 4, 0}, {2, -3, 0}, {5, 5, 5}, {8, 0, 1}, {9, 9, 9}};
    for (size_t count = 1; count <= points.size(); ++count) {
        const Spline::Points some(points.data(), count);
        // Places outside 0 to 1 are held at the ends, so -2 gives the first point and 1.7 the
        // last.
        EXPECT_LT(distance(Spline::Interp(some, -2), some.front()), 1e-5f) << count;
        EXPECT_LT(distance(Spline::Interp(some, 1.7f), some.back()), 1e-5f) << count;
        EXPECT_LT(distance(Spline::InterpConstantSpeed(some, 1), some.back()), 1e-5f) << count;
    }
    // No points at all give the zero vector rather than an error.
    EXPECT_EQ(Spline::Interp({}, 0.5f), Vector3::zero);
    // Three points are weighed as a quadratic Bezier curve: at t = 0.5 the weights are 1/4, 1/2
    // and 1/4.
    EXPECT_EQ(Spline::Interp({points.data(), 3}, 0.5f), points[0] * 0.25f + points[1] * 0.5f + points[2] * 0.25f);
    EXPECT_EQ(Spline::Velocity({points.data(), 2}, 0.3f), points[1]);
    // Easing in cubes the value, 0.5^3 = 0.125; with both flags off it passes through unchanged.
    EXPECT_EQ(Spline::Ease(0.5f, {EasingType::Cubic, true, false}), 0.125f);
    EXPECT_EQ(Spline::Ease(0.5f, {EasingType::Cubic, false, false}), 0.5f);
}

TEST(Spline, FollowsTheLineAtASteadySpeed) {
    TestScene scene;
    const std::vector<Vector3> line{{0, 0, 0}, {10, 0, 0}};
    // Speed 2 for 2 seconds must cover 4 whether it takes 4 frames or 16. Both lengths are exact
    // in binary, so the loop ends at exactly 2.
    for (const double frame : {0.5, 0.125}) {
        Vector3 position;
        Quaternion rotation;
        float place = 0;
        for (double time = 0; time < 2; time += frame) {
            scene.frames(1, frame);
            position = Spline::MoveOnPath(line, position, place, rotation, 2);
        }
        EXPECT_NEAR(position.x, 4, 0.01) << frame;
        EXPECT_LT(distance(rotation * Vector3::forward, Vector3::right), 1e-5f);
    }
    scene.frames(1, 0);
    float place = 0.5f;
    // A frame of no length moves nothing, even though place 0.5 and x = 1 do not belong together
    // on this line.
    EXPECT_EQ(Spline::MoveOnPath(line, {1, 0, 0}, place), Vector3(1, 0, 0));
    EXPECT_EQ(place, 0.5f);
}

TEST(HermiteSpline, NamesItsChildrenInOrder) {
    TestScene scene;
    SceneObject* spline = scene.build("object Line\n    object A\n    object B\n    HermiteSpline\n");
    EXPECT_TRUE(spline->component<HermiteSpline>()->ControlPointsValid());
    // The children are renamed by position, counting from 0, so B becomes cp_1.
    EXPECT_EQ(spline->children()[1]->name, "cp_1");
}

TEST(Rotater, TurnsAboutItsOwnAxis) {
    TestScene scene;
    auto* rotater = scene.add<Rotater>({{"rotSpeed", 90}});
    // Rolled first, so that its own up axis differs from the world's. Turning about the world's y
    // would bring forward to +x instead of +y.
    rotater->object().setLocalEulerAngles({0, 0, 90});
    scene.frames(4, 0.25);
    EXPECT_LT(distance(rotater->object().up(), -Vector3::right), 1e-5f);
    EXPECT_LT(distance(rotater->object().forward(), Vector3::up), 1e-5f);
}

TEST(QZRandom, StaysInItsRanges) {
    for (int i = 0; i < 1000; ++i) {
        // The upper end is left out, except that Range(3, 3) below still gives 3.
        const int whole = QZRandom::Range(2, 4);
        EXPECT_TRUE(whole == 2 || whole == 3);
        EXPECT_NEAR(QZRandom::OnUnitSphere().length(), 1, 1e-5);
        EXPECT_LE(QZRandom::InUnitCircle().length(), 1.00001f);
        EXPECT_LE(Vector3Extensions::Abs(QZRandom::InUnitCube()).x, 1);
    }
    EXPECT_EQ(QZRandom::Range(3, 3), 3);
    EXPECT_THROW(QZRandom::Range(4, 3), std::invalid_argument);
    EXPECT_EQ(QZRandom::String(3, "a"), "aaa");
}

}  // namespace
}  // namespace Tessera
