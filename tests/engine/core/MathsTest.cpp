/*
 * Checks rotations and matrices by what they do to directions and points, within small tolerances
 * for rounding.
 */
#include "engine/core/Maths.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Maths, EulerAnglesComeBackAndTurnTheLeftHandedWay) {
    const Vector3 rows[] = {{0, 0, 0}, {30, 40, 50}, {350, 10, 200}, {90, 45, 0}, {10, 270, 359}};
    for (const Vector3& angles : rows) {
        // Compares turned directions, not angles: at a pitch of 90 different angles can describe
        // the same turn.
        const Quaternion turn = Quaternion::euler(angles), back = Quaternion::euler(turn.eulerAngles());
        for (const Vector3& way : {Vector3::forward, Vector3::up})
            EXPECT_LT(angleBetween(turn * way, back * way), 0.1f) << angles.x << ' ' << angles.y;
    }
    // A quarter turn about up takes forward to the right, which fixes the left-handed sense.
    EXPECT_LT(distance(Quaternion::euler(0, 90, 0) * Vector3::forward, Vector3::right), 1e-5f);
    EXPECT_LT(distance(Quaternion::euler(90, 0, 0) * Vector3::forward, -Vector3::up), 1e-5f);
    EXPECT_LT(distance(Quaternion::look({1, 0, 0}) * Vector3::forward, Vector3::right), 1e-5f);
}

TEST(Maths, MatrixInverseTakesAPointBack) {
    // Uneven scales make the inverse more than a turn and a shift back.
    const Matrix4 pose = Matrix4::pose({1, 2, 3}, Quaternion::euler(20, 30, 40), {2, 3, 0.5f});
    EXPECT_LT(distance(pose.inverse().point(pose.point({4, 5, 6})), Vector3(4, 5, 6)), 1e-4f);
}

}  // namespace
}  // namespace engine
