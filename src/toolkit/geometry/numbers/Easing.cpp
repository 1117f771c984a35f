/*
 * Shapes a step by a curve that starts slowly, ends slowly or does both. The public calls pass
 * their sine and power versions to one switch, which picks by type, so a new type needs a case
 * there. `Ease` then mixes the curve with the plain step.
 */
#include "toolkit/geometry/numbers/Easing.h"

#include <cmath>
#include <stdexcept>

#include "toolkit/geometry/numbers/MathHelper.h"

namespace Tessera {
namespace {

float eased(double s, EasingType type, float (*sine)(double), float (*power)(double, int)) {
    switch (type) {
        case EasingType::Step:
            return s < 0.5 ? 0 : 1;
        case EasingType::Linear:
            return float(s);
        case EasingType::Sine:
            return sine(s);
        case EasingType::Quadratic:
            return power(s, 2);
        case EasingType::Cubic:
            return power(s, 3);
        case EasingType::Quartic:
            return power(s, 4);
        case EasingType::Quintic:
            return power(s, 5);
    }
    // Reached only by a value outside the enum.
    throw std::invalid_argument("no such easing type");
}

// An even power loses the minus of `s - 1`, so the ease-out formulas flip it back with this sign.
int signOf(int power) { return power % 2 ? 1 : -1; }

}  // namespace

float Easing::Ease(double linearStep, float acceleration, EasingType type) {
    const float eased = acceleration > 0   ? EaseIn(linearStep, type)
                        : acceleration < 0 ? EaseOut(linearStep, type)
                                           : float(linearStep);
    // Quadratic at step 0.5 with acceleration 0.5: the curve gives 0.25, and half the way there is
    // 0.375.
    return float(linearStep + (eased - linearStep) * std::fabs(acceleration));
}

float Easing::EaseIn(double s, EasingType type) { return eased(s, type, Sine::EaseIn, Power::EaseIn); }
float Easing::EaseOut(double s, EasingType type) { return eased(s, type, Sine::EaseOut, Power::EaseOut); }
float Easing::EaseInOut(double s, EasingType type) { return eased(s, type, Sine::EaseInOut, Power::EaseInOut); }

float Easing::Sine::EaseIn(double s) { return float(std::sin(s * MathHelper::HalfPi - MathHelper::HalfPi)) + 1; }
float Easing::Sine::EaseOut(double s) { return float(std::sin(s * MathHelper::HalfPi)); }
float Easing::Sine::EaseInOut(double s) { return float(std::sin(s * MathHelper::Pi - MathHelper::HalfPi) + 1) * 0.5f; }

float Easing::Power::EaseIn(double s, int power) { return float(std::pow(s, power)); }
float Easing::Power::EaseOut(double s, int power) {
    // At `s` 0.5, power 2 gives -(0.25 - 1) = 0.75 and power 3 gives -0.125 + 1 = 0.875.
    const int sign = signOf(power);
    return float(sign * (std::pow(s - 1, power) + sign));
}
float Easing::Power::EaseInOut(double s, int power) {
    const double twice = s * 2;
    if (twice < 1) return EaseIn(twice, power) * 0.5f;
    // Both halves meet at 0.5: for power 2 at `s` 0.5 this gives -0.5 * (1 - 2) = 0.5.
    const int sign = signOf(power);
    return float(sign * 0.5 * (std::pow(twice - 2, power) + 2 * sign));
}

}  // namespace Tessera
