/*
 * Checks the conversion between RGB and hue, saturation and brightness, and the blending of two
 * such colours. The first test sends colours there and back, including greys, which have no hue.
 * The second covers blends across the end of the hue circle and with colours that lack a hue.
 */
#include "toolkit/geometry/numbers/HSBColor.h"

#include <gtest/gtest.h>

namespace Tessera {
namespace {

using engine::Color;

TEST(HSBColor, ComesBackAsTheSameColor) {
    const Color colors[] = {Color::red,   Color::yellow, Color::green, {0, 1, 1},          Color::blue,
                            {1, 0, 1, 0}, Color::black,  Color::white, {0.4f, 0.7f, 0.2f}, {0.9f, 0.1f, 0.3f, 0.5f}};
    for (const Color& color : colors) {
        const Color back = HSBColor(color).ToColor();
        EXPECT_NEAR(back.r, color.r, 1e-5);
        EXPECT_NEAR(back.g, color.g, 1e-5);
        EXPECT_NEAR(back.b, color.b, 1e-5);
        EXPECT_EQ(back.a, color.a);
    }
    EXPECT_EQ(HSBColor::GetHue(0, 0, 1), 240);
    // A hue above 1 gives black, while alpha is kept.
    EXPECT_EQ(HSBColor(1.1f, 1, 1, 0.5f).ToColor(), Color(0, 0, 0, 0.5f));
    EXPECT_EQ(HSBColor(0.5f, 1, 0.25f).ToString(), "H:0.5 S:1 B:0.25");
}

TEST(HSBColor, BlendsTheHueTheShorterWay) {
    const struct {
        HSBColor a, b;
        float hue, saturation;
    } rows[] = {
        {{0.9f, 1, 1}, {0.1f, 1, 1}, 1.0f, 1},    {{0.2f, 1, 1}, {0.4f, 0.5f, 1}, 0.3f, 0.75f},
        {{0, 0, 0}, {0.4f, 0.5f, 1}, 0.4f, 0.5f}, {{0.2f, 1, 1}, {0, 0, 0}, 0.2f, 1},
        {{0, 0, 1}, {0.4f, 1, 1}, 0.4f, 0.5f},
    };
    for (const auto& row : rows) {
        const HSBColor mixed = HSBColor::Lerp(row.a, row.b, 0.5f);
        EXPECT_NEAR(mixed.h, row.hue, 1e-5);
        EXPECT_NEAR(mixed.s, row.saturation, 1e-6);
        EXPECT_EQ(mixed.b, (row.a.b + row.b.b) / 2);
    }
}

}  // namespace
}  // namespace Tessera
