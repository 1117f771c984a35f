#pragma once
#include "engine/data/Enum.h"

namespace Tessera {

ENUM(EasingType, Step, Linear, Sine, Quadratic, Cubic, Quartic, Quintic);

/// Bends an even step from 0 to 1 into one that speeds up or slows down. Steps outside 0 to 1 go on by the same rule.
class Easing {
public:
    /// Speeds up by `acceleration` above 0, slows down below; 1 is the whole curve, 0 the plain step.
    static float Ease(double linearStep, float acceleration, EasingType type);
    static float EaseIn(double linearStep, EasingType type);
    static float EaseOut(double linearStep, EasingType type);
    static float EaseInOut(double linearStep, EasingType type);
    /// The whole curve of the one type in the first half of the step, of the other in the second.
    static float EaseInOut(double linearStep, EasingType easeInType, EasingType easeOutType) {
        return EaseInOut(linearStep, linearStep < 0.5 ? easeInType : easeOutType);
    }

    struct Sine {
        static float EaseIn(double s);
        static float EaseOut(double s);
        static float EaseInOut(double s);
    };
    struct Power {
        static float EaseIn(double s, int power);
        static float EaseOut(double s, int power);
        static float EaseInOut(double s, int power);
    };
};

}  // namespace Tessera
