/*
 * Checks the curve weights at evenly spaced steps and the Catmull-Rom functions built on control
 * points. The first and last points shape the curve without lying on it, unless they are given
 * twice.
 */
#include "toolkit/geometry/curves/CatmulRomSpline.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <vector>

#include "toolkit/geometry/curves/BernsteinPolynomial.h"

namespace Tessera {
namespace {

using engine::Vector3;

TEST(BernsteinPolynomial, WeighsTheFourPoints) {
    const BernsteinPolynomial weights(4);
    // The steps are t = 0, 1/3, 2/3 and 1, and b0 is (1 - t)^3, so the second value is 8/27. b3 is
    // the same row backwards.
    const float first[] = {1, 0.2962962f, 0.0370370f, 0};
    for (size_t i = 0; i < 4; ++i) {
        EXPECT_NEAR(weights.b0[i], first[i], 1e-6);
        EXPECT_NEAR(weights.b3[i], first[3 - i], 1e-6);
        EXPECT_NEAR(weights.b0[i] + weights.b1[i] + weights.b2[i] + weights.b3[i], 1, 1e-6);
    }
    EXPECT_TRUE(BernsteinPolynomial(0).b0.empty());
    // One step has no spacing to divide by; it stands at t = 0.
    EXPECT_EQ(BernsteinPolynomial(1).b0, std::vector<float>{1});
}

TEST(CatmulRomSpline, PassesThroughItsInnerPoints) {
    const std::vector<Vector3> points{{0, 0, 0}, {1, 0, 0}, {2, 2, 0}, {3, 0, 0}, {4, 0, 0}};
    EXPECT_EQ(CatmulRomSpline::Interp(points, 0), points[1]);
    // Five points make two sections, 1 to 2 and 2 to 3, so t = 0.5 falls on the joint.
    EXPECT_EQ(CatmulRomSpline::Interp(points, 0.5f), points[2]);
    EXPECT_EQ(CatmulRomSpline::Interp(points, 1), points[3]);
    // Half the way between the neighbours, (3 - 1) / 2 = 1, measured per section and not over the
    // whole curve.
    EXPECT_EQ(CatmulRomSpline::Velocity(points, 0.5f), Vector3(1, 0, 0));
    EXPECT_THROW(CatmulRomSpline::Interp(points, -0.1f), std::out_of_range);
    // Three points are too few for a section.
    EXPECT_THROW(CatmulRomSpline::Interp({points.data(), 3}, 0), std::out_of_range);
}

TEST(CatmulRomSpline, ConstantSpeedReachesEverySectionAndSkipsEmptyOnes) {
    // The ends stand twice, and so does a point in the middle.
    const std::vector<Vector3> points{{0, 0, 0}, {0, 0, 0}, {1, 0, 0}, {1, 0, 0}, {2, 0, 0}, {3, 0, 0}, {3, 0, 0}};
    // Three sections of length 1 remain beside the empty one, so each third of t crosses one.
    const struct { float t, x; } rows[] = {{0, 0}, {1 / 3.0f, 1}, {2 / 3.0f, 2}, {1, 3}};
    for (const auto& row : rows)
        EXPECT_NEAR(CatmulRomSpline::InterpConstantSpeed(points, row.t).x, row.x, 1e-5) << row.t;
    // An even speed would give 2.4; the wide limits allow for uneven speed within a section.
    const float inLast = CatmulRomSpline::InterpConstantSpeed(points, 0.8f).x;
    EXPECT_GT(inLast, 2.1f);
    EXPECT_LT(inLast, 2.9f);

    const std::vector<Vector3> heap(6, Vector3{4, 5, 6});
    // The total length is 0 here, and the result must be the shared place, not NaN.
    EXPECT_EQ(CatmulRomSpline::InterpConstantSpeed(heap, 0.5f), heap[0]);
}

}  // namespace
}  // namespace Tessera
