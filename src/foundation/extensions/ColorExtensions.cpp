/*
 * Turns colours into delimited text and back, and computes colours from a position in a box or for
 * a whole cube of shades. The text form has whole channels from 0 to 255, while Color holds
 * fractions, so a round trip can lose precision.
 */
#include "foundation/extensions/ColorExtensions.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace game::ColorExtensions {

std::string ColorToString(const Color& color, char delimiter) {
    const engine::Pixel pixel(color);
    std::string text;
    for (const int channel : {pixel.r, pixel.g, pixel.b, pixel.a})
        text += (text.empty() ? "" : std::string(1, delimiter)) + std::to_string(channel);
    return text;
}

Color StringToColor(std::string_view text, char delimiter) {
    const std::vector<std::string> parts = engine::split(text, delimiter);
    // Parts after the fourth are ignored.
    if (parts.size() < 4) {
        engine::log::error("Not enough colour components! [" + std::string(text) + "]");
        return Color::clear;
    }
    const auto channel = [&](size_t i, const char* name) {
        // "128" gives 128 / 255, about 0.502. A number outside the range, such as 256, is treated
        // like text that is no number: an error is logged and the channel becomes 0.
        const auto value = MathfExtensions::tryParseInt(parts[i]);
        if (value && *value >= 0 && *value <= 255) return float(*value) / 255;
        engine::log::error("Error decoding " + std::string(name) + " from " + parts[i]);
        return 0.0f;
    };
    return {channel(0, "red"), channel(1, "green"), channel(2, "blue"), channel(3, "alpha")};
}

Color GetColorFromPositionInBounds(const engine::Vector3& point, const engine::Bounds& box) {
    const engine::Vector3 share =
        MathfExtensions::Map(point, box.min(), box.max(), engine::Vector3::zero, engine::Vector3::one);
    return {share.x, share.y, share.z, 1};
}

std::vector<std::vector<std::vector<Color>>> GetColorCube(int n) {
    const auto size = size_t(std::max(n, 0));
    std::vector cube(size, std::vector(size, std::vector<Color>(size)));
    // With n = 4 the levels are 1, 0.75, 0.5 and 0.25, so 0 is never reached. When n is zero or
    // negative the cube is empty and this division does not run.
    const auto level = [n](size_t i) { return 1 - float(i) / float(n); };
    for (size_t i = 0; i < size; ++i)
        for (size_t j = 0; j < size; ++j)
            for (size_t k = 0; k < size; ++k) cube[i][j][k] = {level(i), level(j), level(k), 1};
    return cube;
}

}  // namespace game::ColorExtensions
