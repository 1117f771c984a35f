/*
 * Gives vectors of two, three and four floats one set of helpers, with the type as the template
 * argument. The componentwise functions hand a small rule to `each`, which loops over the `kSize`
 * components. The length functions build on `SetMag`, and the path functions walk neighbouring
 * points of a span without copying it. Nothing is changed in place: results come back by value.
 */
#pragma once
#include <cmath>
#include <limits>
#include <span>
#include <string>

#include "engine/core/Maths.h"
#include "engine/core/Text.h"

namespace Tessera {

namespace detail {
template <class V>
constexpr V filled(float value) {
    // The size picks the branch at compile time and the others are dropped, so the braces have to
    // fit only the chosen type.
    if constexpr (sizeof(V) == sizeof(engine::Vector4))
        return {value, value, value, value};
    else if constexpr (sizeof(V) == sizeof(engine::Vector3))
        return {value, value, value};
    else
        return {value, value};
}
}  // namespace detail

/// What vectors of two, three and four components have in common.
template <class V>
class VectorExtensions {
    // Holds only while V consists of nothing but packed floats; an extra member would send the
    // loops past the last component.
    static constexpr int kSize = sizeof(V) / sizeof(float);
    static constexpr float kMost = std::numeric_limits<float>::max();

public:
    using List = std::span<const V>;

    // The smallest float above zero, far too small to serve as a tolerance in comparisons.
    static constexpr V Epsilon = detail::filled<V>(std::numeric_limits<float>::denorm_min());
    static constexpr V MinValue = detail::filled<V>(-kMost);
    static constexpr V MaxValue = detail::filled<V>(kMost);

    static bool Approximately(const V& v, const V& other) {
        for (int i = 0; i < kSize; ++i)
            if (!engine::approximately(v[i], other[i])) return false;
        return true;
    }
    // The first argument is ignored and stays unchanged; the caller has to assign the result.
    static V Set(const V&, const V& target) { return target; }

    // --- Component by component
    static V Multiply(const V& a, const V& b) {
        return each([](float x, float y) { return x * y; }, a, b);
    }
    static V Divide(const V& a, const V& b) {
        return each([](float x, float y) { return x / y; }, a, b);
    }
    /// The remainder, with the sign of `a`.
    static V Mod(const V& a, const V& b) {
        return each([](float x, float y) { return std::fmod(x, y); }, a, b);
    }
    static V Abs(const V& v) {
        return each([](float x) { return std::fabs(x); }, v);
    }
    static V AddScalar(const V& v, float t) { return v + detail::filled<V>(t); }
    static V SubScalar(const V& v, float t) { return v - detail::filled<V>(t); }
    // Full side lengths, not halves, and the corners may come in either order.
    static V GetExtents(const V& min, const V& max) { return Abs(max - min); }
    static V GetMin(const V& a, const V& b) {
        return each([](float x, float y) { return std::min(x, y); }, a, b);
    }
    static V GetMax(const V& a, const V& b) {
        return each([](float x, float y) { return std::max(x, y); }, a, b);
    }
    /// Of no points: the largest float there is.
    static V GetMin(List points) {
        V least = MaxValue;
        for (const V& point : points) least = GetMin(least, point);
        return least;
    }
    // Of no points: the lowest float there is, which is also why the first point replaces the
    // start value.
    static V GetMax(List points) {
        V most = MinValue;
        for (const V& point : points) most = GetMax(most, point);
        return most;
    }
    /// What to add to `p` so that it stands on the nearest multiple of `near`.
    static V GetDeltaToNearest(const V& p, const V& near) {
        return each(
            [](float x, float step) {
                if (step == 0) return 0.0f;
                // Adding a step below zero makes `past` the distance above the next lower
                // multiple. With step 5, 7 has past = 2 and gives -2; 8 has past = 3 and gives 2;
                // -3 has past = 2 and gives -2, ending at -5. A point exactly halfway moves up.
                const float past = std::fmod(x, step) + (x < 0 ? step : 0);
                return past < step / 2 ? -past : step - past;
            },
            p, near);
    }

    // --- Length and direction. What is no longer than 0.00001 has no direction and stays zero.
    static V SetMag(const V& target, float len) { return target.normalized() * len; }
    static V Limit(const V& v, float max) { return v.length() <= max ? v : SetMag(v, max); }
    static V LowerLimit(const V& v, float min) { return v.length() > min ? v : SetMag(v, min); }
    // The upper limit is applied last, so it wins if the two conflict: length 1 with min 5 and max
    // 3 is raised to 5, then cut to 3.
    static V Clamp(const V& v, float min, float max) { return Limit(LowerLimit(v, min), max); }
    static float SqDistance(const V& a, const V& b) { return (a - b).squaredLength(); }
    /// The step of length `dist` from `a` towards `b`.
    static V DistanceToMove(const V& a, const V& b, float dist) { return SetMag(b - a, dist); }
    static V Reflection(const V& a, const V& b) {
        const V normal = b.normalized();
        return normal * (2 * dot((a - b).normalized(), normal));
    }
    static V SmoothStep(const V& from, const V& to, float t) {
        t = engine::clamp01(t);
        // Eases in and out, with no slope at either end: t = 0.25 gives 0.15625, and 0.5 stays
        // 0.5.
        const float s = t * t * (3 - 2 * t);
        return to * s + from * (1 - s);
    }

    // --- Paths
    static float CalculateTotalLength(List points) {
        float total = 0;
        for (size_t i = 1; i < points.size(); ++i) total += distance(points[i - 1], points[i]);
        return total;
    }
    // The sum of the squared steps, not the square of the length: steps of 3 and 4 give 25, not
    // 49.
    static float CalculateTotalSqLength(List points) {
        float total = 0;
        for (size_t i = 1; i < points.size(); ++i) total += SqDistance(points[i - 1], points[i]);
        return total;
    }
    /// The first point that lies at least `length` along the path, else the last; -1 without points.
    static int GetIndexToLength(List points, float length) {
        float passed = 0;
        int i = 0;
        // The size becomes an int before 1 is taken off, so an empty path gives -1 and skips the
        // loop. For points at 0, 3 and 7 on a line and a length of 4, the steps pass 3, then 7,
        // and the index is 2.
        for (const int last = int(points.size()) - 1; i < last && passed < length; ++i)
            passed += distance(points[size_t(i)], points[size_t(i) + 1]);
        return points.empty() ? -1 : i;
    }

    /// "1,2,3"
    static std::string ToStringSimple(const V& v) {
        std::string text = engine::toText(v[0]);
        for (int i = 1; i < kSize; ++i) text += "," + engine::toText(v[i]);
        return text;
    }
    /// "(1,2,3)"
    static std::string ToStringBetter(const V& v) { return "(" + ToStringSimple(v) + ")"; }

private:
    // Calls `rule` once per component, with that component of each vector passed in, so one helper
    // serves rules of one or two arguments.
    template <class Rule, class... Vs>
    static V each(Rule rule, const Vs&... v) {
        V result;
        for (int i = 0; i < kSize; ++i) result[i] = rule(v[i]...);
        return result;
    }
};

}  // namespace Tessera
