/*
 * Converts colours between red, green, blue and hue, saturation, brightness, and blends them in
 * the latter form. Brightness is the largest channel and saturation the spread divided by it, so
 * black and grey need their own paths wherever hue or saturation would be undefined. Alpha passes
 * through the conversions unchanged.
 */
#include "toolkit/geometry/numbers/HSBColor.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace Tessera {

using engine::Color;

float HSBColor::GetHue(float r, float g, float b) {
    const float max = std::max({r, g, b}), dif = max - std::min({r, g, b});
    // Black and grey have no spread to divide by and get hue 0.
    if (max <= 0 || dif <= 0) return 0;
    // Ties go to green, then blue: yellow (1, 1, 0) gives -60 + 120 = 60. Only the red case can go
    // below 0, as (1, 0, 0.5) does with -30, which wraps to 330.
    const float hue = g == max ? (b - r) / dif * 60 + 120 : b == max ? (r - g) / dif * 60 + 240 : (g - b) / dif * 60;
    return hue < 0 ? hue + 360 : hue;
}

HSBColor HSBColor::FromColor(const Color& c) {
    const float max = std::max({c.r, c.g, c.b});
    if (max <= 0) return {0, 0, 0, c.a};
    return {GetHue(c.r, c.g, c.b) * (1 / 360.0f), (max - std::min({c.r, c.g, c.b})) / max, max, c.a};
}

Color HSBColor::ToColor(const HSBColor& c) {
    if (c.s == 0) return Color{engine::clamp01(c.b), engine::clamp01(c.b), engine::clamp01(c.b), c.a};
    const float max = c.b, dif = c.b * c.s, min = max - dif, hue = c.h * 360;
    // One channel climbs or drops across each sixth of the circle while the others hold `max` and
    // `min`. At full saturation and brightness, hue 30 gives `slope(0)` = 0.5, and hue 90 gives
    // `fall(120)` = 0.5. A hue above 360 ends as black.
    const auto slope = [&](float from) { return min + (hue - from) * dif / 60; };
    const auto fall = [&](float to) { return min - (hue - to) * dif / 60; };
    const Color color = hue < 60     ? Color{max, slope(0), min}
                        : hue < 120  ? Color{fall(120), max, min}
                        : hue < 180  ? Color{min, max, slope(120)}
                        : hue < 240  ? Color{min, fall(240), max}
                        : hue < 300  ? Color{slope(240), min, max}
                        : hue <= 360 ? Color{max, min, fall(360)}
                                     : Color::black;
    return {engine::clamp01(color.r), engine::clamp01(color.g), engine::clamp01(color.b), c.a};
}

HSBColor HSBColor::Lerp(const HSBColor& a, const HSBColor& b, float t) {
    // Starting with `a`'s hue and saturation means a fade to black keeps them throughout.
    HSBColor result(a.h, a.s, engine::lerp(a.b, b.b, t), engine::lerp(a.a, b.a, t));
    if (a.b == 0) {  // black has no hue of its own, and grey neither
        result.h = b.h;
        result.s = b.s;
    } else if (b.b != 0) {
        result.s = engine::lerp(a.s, b.s, t);
        if (a.s == 0) {
            result.h = b.h;
        } else if (b.s != 0) {
            // From hue 0.9 to 0.1 at `t` 0.75: 324 + 72 * 0.75 = 378, which wraps to 18, or 0.05.
            const float angle = a.h * 360 + engine::deltaAngle(a.h * 360, b.h * 360) * engine::clamp01(t);
            result.h = (angle < 0 ? angle + 360 : angle > 360 ? angle - 360 : angle) / 360;
        }
    }
    return result;
}

std::string HSBColor::ToString() const {
    return "H:" + engine::toText(h) + " S:" + engine::toText(s) + " B:" + engine::toText(b);
}

void HSBColor::Test() {
    const struct {
        const char* label;
        Color color;
    } rows[] = {
        {"red: ", Color::red},   {"green: ", Color::green}, {"blue: ", Color::blue},
        {"grey: ", Color::grey}, {"white: ", Color::white}, {"0.4, 1f, 0.84: ", {0.4f, 1, 0.84f}},
    };
    for (const auto& row : rows) engine::log::info(row.label + HSBColor(row.color).ToString());
    const Color back = HSBColor(Color{164 / 255.0f, 82 / 255.0f, 84 / 255.0f}).ToColor();
    engine::log::info("164,82,84   .... 0.643137f, 0.321568f, 0.329411f  :" + engine::toText(back.r) + ", " +
                      engine::toText(back.g) + ", " + engine::toText(back.b));
}

}  // namespace Tessera
