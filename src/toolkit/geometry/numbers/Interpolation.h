#pragma once
#include <cmath>
#include <concepts>

#include "engine/core/Maths.h"
#include "toolkit/geometry/numbers/MathHelper.h"

namespace Tessera {

/// Blends numbers, and points component by component. The result runs from the value before the middle to the one
/// after it while `mu` goes from 0 to 1, and goes on outside.
class Interpolation {
    // Numbers are blended in double precision, points in single.
    template <class V>
    using Step = std::conditional_t<std::is_same_v<V, double>, double, float>;

public:
    template <class V>
    static V Linear(const V& y1, const V& y2, Step<V> mu) {
        return y2 * mu + (1 - mu) * y1;
    }
    static double Cosine(double y1, double y2, double mu) {
        return Linear(y1, y2, (1 - std::cos(mu * 3.141592653589793)) * 0.5);
    }
    static engine::Vector3 Cosine(const engine::Vector3& v1, const engine::Vector3& v2, float mu) {
        return Linear(v1, v2, (1 - std::cos(mu * MathHelper::Pi)) * 0.5f);
    }
    template <class V>
    static V Cubic(const V& y0, const V& y1, const V& y2, const V& y3, Step<V> mu) {
        const V a0 = y3 - y2 - y0 + y1;
        return a0 * (mu * mu * mu) + (y0 - y1 - a0) * (mu * mu) + (y2 - y0) * mu + y1;
    }
    /// A smooth line through all the values.
    template <class V>
    static V Catmull(const V& y0, const V& y1, const V& y2, const V& y3, Step<V> mu) {
        const Step<V> half = 0.5f, most = 1.5f, more = 2.5f;
        const V a0 = y1 * most - y0 * half - y2 * most + y3 * half;
        const V a1 = y0 - y1 * more + y2 * Step<V>(2) - y3 * half;
        return a0 * (mu * mu * mu) + a1 * (mu * mu) + (y2 - y0) * half * mu + y1;
    }
    /// `tension` 1 draws the line tight, -1 loosens it; `bias` leans it towards one of the neighbours.
    template <class V>
    static V Hermite(const V& y0, const V& y1, const V& y2, const V& y3, Step<V> mu, Step<V> tension, Step<V> bias) {
        return HermiteK(slope(y0, y1, y2, tension, bias), y1, y2, slope(y1, y2, y3, tension, bias), mu);
    }
    static engine::Vector3 HermiteTangent(const engine::Vector3& v0, const engine::Vector3& v1,
                                          const engine::Vector3& v2, const engine::Vector3& v3, float mu, float tension,
                                          float bias) {
        return HermiteKTangent(slope(v0, v1, v2, tension, bias), v1, v2, slope(v1, v2, v3, tension, bias), mu);
    }
    /// From `p0` to `p1` with the given tangents.
    template <class V>
    static V HermiteK(const V& m0, const V& p0, const V& p1, const V& m1, Step<V> mu) {
        const Step<V> mu2 = mu * mu, mu3 = mu2 * mu;
        return p0 * (2 * mu3 - 3 * mu2 + 1) + m0 * (mu3 - 2 * mu2 + mu) + m1 * (mu3 - mu2) + p1 * (3 * mu2 - 2 * mu3);
    }
    template <class V>
    static V HermiteKTangent(const V& m0, const V& p0, const V& p1, const V& m1, Step<V> mu) {
        const Step<V> mu2 = mu * mu;
        return p0 * (6 * mu2 - 6 * mu) + m0 * (3 * mu2 - 4 * mu + 1) + m1 * (3 * mu2 - 2 * mu) +
               p1 * (6 * mu - 6 * mu2);
    }

private:
    template <class V>
    static V slope(const V& before, const V& at, const V& after, Step<V> tension, Step<V> bias) {
        const Step<V> half = (1 - tension) / 2;
        return (at - before) * ((1 + bias) * half) + (after - at) * ((1 - bias) * half);
    }
};

}  // namespace Tessera
