/*
 * Checks a sine table and two noise functions, at ordinary places and at huge, infinite or NaN
 * input. The table is compared entry by entry, which fixes how angles are rounded. The noise tests
 * look for smoothness, repeatability and finite results instead of fixed values.
 */
#include <gtest/gtest.h>

#include <limits>

#include "toolkit/geometry/numbers/ImprovedNoise.h"
#include "toolkit/geometry/numbers/PerlinNoise.h"
#include "toolkit/geometry/numbers/SinCosLUT.h"

namespace Tessera {
namespace {

constexpr float kEndless = std::numeric_limits<float>::infinity();

TEST(SinCosLUT, ReadsTheEntryBelowTheAngle) {
    const SinCosLUT& table = SinCosLUT::GetDefaultInstance();
    const auto entry = [&](int i) { return table.GetSinLUT()[size_t(i)]; };
    EXPECT_EQ(table.GetPeriod(), 1440);
    // With 1440 entries there are four per degree. One radian is 57.296 degrees, or 229.18
    // entries, rounded down to 229; the cosine reads 360 entries further on.
    EXPECT_EQ(table.Sin(1), entry(229));
    EXPECT_FLOAT_EQ(table.Sin(1), 0.84103900f);
    EXPECT_EQ(table.Cos(1), entry(589));
    EXPECT_EQ(table.Sin(1.5707964f), 1);
    EXPECT_EQ(table.Sin(6.2831855f), 0);
    // -0.1 lies at -22.9 entries. Rounding down gives -23, and 1440 - 23 = 1417; cutting towards
    // zero would give 1418.
    EXPECT_EQ(table.Sin(-0.1f), entry(1417));
    EXPECT_EQ(table.Cos(3.1415927f), -1);
    // Such angles do not fit an int as entry numbers, so they must be brought into one turn first.
    for (float far : {-2e8f, 3e30f, -3e30f}) EXPECT_NEAR(table.Sin(far), std::sin(std::fmod(far, 6.2831855f)), 0.01);
    for (float none : {kEndless, -kEndless, std::nanf("")}) EXPECT_EQ(table.Cos(none), 1);
}

TEST(PerlinNoise, IsAMirroredFieldThatRepeatsForItsSeed) {
    PerlinNoise noise;
    const auto here = [&] { return noise.Noise(1.3f, 2.7f, 9.1f); };
    const float value = here();
    // A new object gives the same value, so the starting seed is fixed, and the signs of the
    // coordinates do not matter.
    EXPECT_EQ(PerlinNoise().Noise(-1.3f, 2.7f, -9.1f), value);
    EXPECT_GT(value, 0);
    EXPECT_LT(value, 0.9375f);
    EXPECT_NEAR(noise.Noise(4.9999f), noise.Noise(5.0001f), 0.01);

    noise.NoiseDetail(0);
    // A detail of 0 changes nothing, and 20 gives no more than 9 does.
    EXPECT_EQ(here(), value);
    noise.NoiseDetail(9);
    const float fine = here();
    noise.NoiseDetail(20);
    EXPECT_EQ(here(), fine);
    noise.NoiseSeed(7);
    EXPECT_NE(here(), fine);
    for (float far : {1e30f, kEndless, std::nanf("")}) EXPECT_TRUE(std::isfinite(noise.Noise(far, far, far)));
}

TEST(ImprovedNoise, IsZeroAtWholePointsAndSmoothAcrossThem) {
    float most = 0;
    for (int i = -300; i <= 300; i += 7) {
        const float x = float(i), y = float(i / 2) + 0.3f, z = 0.6f - float(i);
        EXPECT_EQ(ImprovedNoise::Noise(x, float(i / 2), -x), 0);
        // x is a whole number, so the two samples lie in neighbouring cells. Swapping the
        // arguments repeats this for the other axes.
        const float near = ImprovedNoise::Noise(x + 1e-3f, y, z);
        EXPECT_NEAR(ImprovedNoise::Noise(x - 1e-3f, y, z), near, 0.005);
        EXPECT_NEAR(ImprovedNoise::Noise(y, x - 1e-3f, z), ImprovedNoise::Noise(y, x + 1e-3f, z), 0.005);
        EXPECT_NEAR(ImprovedNoise::Noise(y, z, x - 1e-3f), ImprovedNoise::Noise(y, z, x + 1e-3f), 0.005);
        most = std::max(most, std::fabs(near));
    }
    // A function that is zero everywhere would pass all the checks above, so some value must be
    // clearly larger.
    EXPECT_GT(most, 0.3f);
    for (float far : {-1e30f, kEndless, std::nanf("")}) EXPECT_TRUE(std::isfinite(ImprovedNoise::Noise(far, far, 0)));
}

}  // namespace
}  // namespace Tessera
