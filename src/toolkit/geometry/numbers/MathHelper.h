/*
 * Keeps pi as float constants and blends in double, narrowing to float only at the end.
 */
#pragma once

namespace Tessera {

struct MathHelper {
    static constexpr float Pi = 3.1415927f;
    static constexpr float HalfPi = 1.5707964f;

    /// Not clamped.
    static float Lerp(double from, double to, double step) { return float((to - from) * step + from); }
};

}  // namespace Tessera
