#pragma once
#include <span>
#include <stdexcept>
#include <vector>

#include "toolkit/geometry/curves/CurveStructure.h"

namespace Tessera {

/// Several curves that make one value. Asking for a curve that is not there throws std::out_of_range.
struct CurveCombiner {
    std::vector<CurveStructure> curves;

    CurveCombiner() = default;
    CurveCombiner(int numCurves, WrapMode wrapMode) : curves(size_t(numCurves), {{}, 0, false, wrapMode}) {}

    /// One value for each curve.
    void Sample(float t, std::span<float> samples) const;
    void Add(std::span<const float> samples, float t);
    void Update(float deltaTime);

    /// 0 without curves.
    float EvaluateMultipy(float t) const;
    float EvaluateAddition(float t) const;
    /// From the first curve at `lerp` 0 to the second at 1.
    float EvaluateLerped(float t, float lerp) const;
};

}  // namespace Tessera
