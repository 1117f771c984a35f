/*
 * Checks that the line strip drawn from a spline meets its control points, has no kinks there, and
 * returns input of fewer than three points unchanged.
 */
#include "toolkit/geometry/curves/QZSpline3D.h"

#include <gtest/gtest.h>

namespace Tessera {
namespace {

using engine::Vector3;

TEST(QZSpline3D, PassesThroughItsPoints) {
    const std::vector<Vector3> points{{0, 0, 0}, {1, 0, 0}, {2, 0, 0}};
    QZSpline3D spline(points, BernsteinPolynomial(7));
    std::vector<float> places;
    for (const Vector3& point : spline.ToLineStrip3D(2)) places.push_back(point.x);
    // Two steps for each of two sections give 2 * 2 + 1 places. The second half mirrors the first:
    // 2 - 0.3125 = 1.6875.
    EXPECT_EQ(places, (std::vector<float>{0, 0.3125f, 1, 1.6875f, 2}));
    EXPECT_EQ(spline.ToLineStrip3D(0), points);
}

TEST(QZSpline3D, IsSmoothAtEachPoint) {
    const std::vector<Vector3> points{{0, 0, 0}, {1, 3, 0}, {4, 3, 2}, {5, 0, 0}, {9, 1, 1}};
    const auto strip = QZSpline3D(points).ToLineStrip3D(1000);
    for (size_t k = 1; k + 1 < points.size(); ++k) {
        // With 1000 steps per section, control point k sits at index k * 1000.
        const size_t i = k * 1000;
        EXPECT_LT(distance(strip[i], points[k]), 1e-5f);
        // The steps just before and after the point stand in for the tangents on its two sides.
        const Vector3 before = strip[i] - strip[i - 1], after = strip[i + 1] - strip[i];
        EXPECT_LT(angleBetween(before, after), 1);
    }
}

TEST(QZSpline3D, GivesBackWhatIsTooShortToBend) {
    const std::vector<Vector3> two{{0, 0, 0}, {1, 3, 0}};
    EXPECT_EQ(QZSpline3D(two).ToLineStrip3D(8), two);
    EXPECT_TRUE(QZSpline3D().ToLineStrip3D(8).empty());
}

}  // namespace
}  // namespace Tessera
