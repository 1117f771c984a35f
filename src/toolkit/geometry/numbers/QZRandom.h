#pragma once
#include <string>
#include <string_view>

#include "engine/core/Maths.h"
#include "engine/core/Random.h"

namespace Tessera {

/// Chance for looks, from the engine's own source, so that a run with a given seed repeats.
class QZRandom {
    using Vector2 = engine::Vector2;
    using Vector3 = engine::Vector3;

public:
    /// 0 to 1.
    static float Next() { return engine::Random::value(); }
    static float RangeClampedMinusOneToOne() { return 2 * Next() - 1; }
    /// `b` is not included, unless it is `a`. One below `a` throws.
    static int Range(int a, int b);
    static float Range(float a, float b) { return (b - a) * Next() + a; }
    /// In finer steps than a float has.
    static double Range(double a, double b);
    static Vector2 Range(Vector2 a, Vector2 b);
    static Vector3 Range(const Vector3& a, const Vector3& b);

    static Vector2 OnUnitCircle();
    static Vector2 InUnitCircle();
    static Vector3 OnUnitSphere();
    /// Closer together towards the middle.
    static Vector3 InUnitSphere();
    /// From -1 to 1 on each axis.
    static Vector3 InUnitCube() { return Range(-Vector3::one, Vector3::one); }

    static bool CoinFlip(float chance) { return Next() < chance; }
    static bool Bool() { return CoinFlip(0.5f); }
    static std::string String(
        int length = 8, std::string_view charSet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789");
};

}  // namespace Tessera
