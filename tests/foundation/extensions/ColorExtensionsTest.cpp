/*
 * Converts colors to text and back, maps positions to colors and checks random values against
 * their limits. Bad color texts are logged as errors and still give a color.
 */
#include "foundation/extensions/ColorExtensions.h"

#include "TestScene.h"
#include "foundation/extensions/RandomExtensions.h"

namespace game {
namespace {

TEST(ColorExtensions, WritesColorsAsTextAndBack) {
    TestScene scene;
    // A component that is no number or is over 255 counts as 0, so both bad rows give red. Too few
    // components give clear, and a fifth is ignored.
    const struct {
        const char* text;
        Color color;
        const char* error;
    } rows[] = {
        {"255,0,0,255", Color::red, nullptr},
        {"0,255,51,102,7", {0, 1, 0.2f, 0.4f}, nullptr},
        {"255,0,0", Color::clear, "Not enough colour components! [255,0,0]"},
        {"255,x,0,255", Color::red, "Error decoding green from x"},
        {"255,0,256,255", Color::red, "Error decoding blue from 256"},
    };
    for (const auto& row : rows) {
        EXPECT_EQ(ColorExtensions::StringToColor(row.text, ','), row.color) << row.text;
        if (row.error) scene.expectError(row.error);
    }
    // Values are clamped and rounded: 0.5 times 255 is 127.5 and becomes 128.
    EXPECT_EQ(ColorExtensions::ColorToString({1, 0.5f, -1, 2}, ','), "255,128,0,255");
}

TEST(ColorExtensions, FillsBoxesAndCubes) {
    // The box reaches from 0 to 2 on each axis, so 2, 1, 0 lies at 1, 0.5 and 0 of the way.
    EXPECT_EQ(ColorExtensions::GetColorFromPositionInBounds({2, 1, 0}, {{1, 1, 1}, {1, 1, 1}}), Color(1, 0.5f, 0));
    // In a cube of side 2, index 0 gives 1 and index 1 gives 0.5.
    EXPECT_EQ(ColorExtensions::GetColorCube(2)[1][0][1], Color(0.5f, 1, 0.5f));
}

TEST(RandomExtensions, StaysInTheBoxAndOnItsAxes) {
    const Bounds box{{10, 20, 30}, {1, 2, 3}};
    for (int i = 0; i < 100; ++i) {
        EXPECT_TRUE(box.contains(RandomExtensions::GetXYZInBounds(box)));
        // Height stays at the center of the box; only x and z vary.
        EXPECT_EQ(RandomExtensions::GetXZInBounds(box).y, 20);
        EXPECT_EQ(RandomExtensions::GetColor(0.5f, 0.5f), Color(0.5f, 0.5f, 0.5f, 1));
        EXPECT_FALSE(RandomExtensions::Bool(0));
    }
}

}  // namespace
}  // namespace game
