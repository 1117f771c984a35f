/*
 * Checks easing curves and interpolation between values against numbers worked out by hand. The
 * easing table runs each step through the in, out and combined forms, also for steps below 0 and
 * above 1, which are not clamped. The interpolation tests look at the end values, at a few known
 * points and at the slope.
 */
#include "toolkit/geometry/numbers/Easing.h"

#include <gtest/gtest.h>

#include <cmath>
#include <stdexcept>

#include "toolkit/geometry/numbers/Interpolation.h"

namespace Tessera {
namespace {

TEST(Easing, FollowsItsCurveAlsoOutsideTheStep) {
    using enum EasingType;
    // Out mirrors in: cubic at -0.5 is 1 - 1.5^3 = -2.375. The combined form eases in at double
    // speed up to the middle and out after it: cubic at 0.75 is 0.5 + 0.875 / 2 = 0.9375.
    const struct {
        double step;
        EasingType type;
        float in, out, inOut;
    } rows[] = {
        {0.4999, Step, 0, 0, 0},
        {0.5, Step, 1, 1, 1},
        {std::nan(""), Step, 1, 1, 1},
        {0.3, Linear, 0.3f, 0.3f, 0.3f},
        {0.25, Sine, 0.0761205f, 0.3826834f, 0.1464466f},
        {0.5, Quadratic, 0.25f, 0.75f, 0.5f},
        {1.5, Quadratic, 2.25f, 0.75f, 0.5f},
        {0.5, Cubic, 0.125f, 0.875f, 0.5f},
        {0.75, Cubic, 0.421875f, 0.984375f, 0.9375f},
        {-0.5, Cubic, -0.125f, -2.375f, -0.5f},
        {0, Quartic, 0, 0, 0},
        {1, Quintic, 1, 1, 1},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(testing::Message() << int(row.type) << " at " << row.step);
        EXPECT_NEAR(Easing::EaseIn(row.step, row.type), row.in, 1e-6);
        EXPECT_NEAR(Easing::EaseOut(row.step, row.type), row.out, 1e-6);
        EXPECT_NEAR(Easing::EaseInOut(row.step, row.type), row.inOut, 1e-6);
        // The Step rows include NaN, for which the expected average below would be NaN too, and no
        // comparison with that succeeds.
        if (row.type == Step) continue;
        // The middle argument is a strength: 0.5 lies half way between the straight line and
        // easing in, and -1 is full easing out.
        EXPECT_NEAR(Easing::Ease(row.step, 0.5f, row.type), (row.step + row.in) / 2, 1e-6);
        EXPECT_NEAR(Easing::Ease(row.step, -1, row.type), row.out, 1e-6);
    }
    EXPECT_THROW(Easing::EaseIn(0, EasingType(7)), std::invalid_argument);
}

TEST(Interpolation, RunsThroughTheMiddleValues) {
    // The blend must start at 3 and end at 5 exactly; the outer values 2 and 9 only shape the way
    // between.
    const auto ends = [](auto blend) {
        EXPECT_EQ(blend(0.0), 3);
        EXPECT_EQ(blend(1.0), 5);
    };
    ends([](double mu) { return Interpolation::Linear(3.0, 5.0, mu); });
    ends([](double mu) { return Interpolation::Cosine(3, 5, mu); });
    ends([](double mu) { return Interpolation::Cubic(2.0, 3.0, 5.0, 9.0, mu); });
    ends([](double mu) { return Interpolation::Catmull(2.0, 3.0, 5.0, 9.0, mu); });
    ends([](double mu) { return Interpolation::Hermite(2.0, 3.0, 5.0, 9.0, mu, 0.25, 0.5); });
    // Tension 1 flattens both tangents, leaving 3t^2 - 2t^3, which is 0.15625 at t = 0.25.
    EXPECT_DOUBLE_EQ(Interpolation::Hermite(2.0, 3.0, 5.0, 9.0, 0.25, 1, 0), 3 + 2 * 0.15625);
    EXPECT_DOUBLE_EQ(Interpolation::Catmull(1.0, 2.0, 3.0, 4.0, 0.25), 2.25);
}

TEST(Interpolation, TangentIsTheSlopeOfTheCurve) {
    const engine::Vector3 a{0, 1, 2}, b{3, 1, 0}, c{4, 5, 1}, d{7, 7, 7};
    const auto at = [&](float mu) { return Interpolation::Hermite(a, b, c, d, mu, 0.2f, 0.3f); };
    // The slope is measured over a short stretch around 0.4 and compared with the formula.
    const engine::Vector3 slope = (at(0.41f) - at(0.39f)) / 0.02f;
    EXPECT_LT(distance(slope, Interpolation::HermiteTangent(a, b, c, d, 0.4f, 0.2f, 0.3f)), 0.01f);
}

}  // namespace
}  // namespace Tessera
