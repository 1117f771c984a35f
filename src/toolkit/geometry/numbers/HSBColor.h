#pragma once
#include <string>

#include "engine/core/Maths.h"

namespace Tessera {

/// A colour by hue (a full turn is 1), saturation and brightness.
struct HSBColor {
    float h = 0, s = 0, b = 0, a = 1;

    HSBColor() = default;
    HSBColor(float h, float s, float b, float a = 1) : h(h), s(s), b(b), a(a) {}
    explicit HSBColor(const engine::Color& color) : HSBColor(FromColor(color)) {}

    static HSBColor FromColor(const engine::Color& color);
    static engine::Color ToColor(const HSBColor& color);
    engine::Color ToColor() const { return ToColor(*this); }
    /// In degrees, from 0 to below 360.
    static float GetHue(float r, float g, float b);
    /// The hue takes the shorter way round.
    static HSBColor Lerp(const HSBColor& a, const HSBColor& b, float t);
    std::string ToString() const;
    /// Logs a few colours and how they come back.
    static void Test();
};

}  // namespace Tessera
