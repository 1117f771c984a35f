#pragma once
#include <cmath>
#include <numbers>

#include "engine/core/Curve.h"
#include "toolkit/geometry/numbers/SinCosLUT.h"

namespace game {

// Motion that never ends. An exhibition runs for weeks, and small steps that are added up in single precision are lost.

/// How far to the side something is that swings at `rate` radians a second.
inline float swing(double seconds, float rate, float reach) {
    return Tessera::SinCosLUT::Sine(float(std::fmod(seconds * double(rate), 2 * std::numbers::pi))) * reach;
}
/// Along each axis for itself.
inline engine::Vector3 swing(double seconds, const engine::Vector3& rate, const engine::Vector3& reach) {
    return {swing(seconds, rate.x, reach.x), swing(seconds, rate.y, reach.y), swing(seconds, rate.z, reach.z)};
}

/// The time on a curve after one more step. Where the curve goes on for ever, it comes back by a round there and back.
inline float further(const engine::Curve& curve, float time, float step) {
    time += step;
    if (curve.after == engine::Curve::Wrap::hold || curve.empty()) return time;
    const float last = curve.keys().back().time, round = 2 * (last - curve.keys().front().time);
    return round > 0 && time > last + round ? last + std::fmod(time - last, round) : time;
}

}  // namespace game
