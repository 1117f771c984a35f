#include "toolkit/geometry/curves/CurveCombiner.h"

namespace Tessera {

RECORD(CurveCombiner) { FIELD(curves); }

void CurveCombiner::Sample(float t, std::span<float> samples) const {
    for (size_t i = 0; i < samples.size(); ++i) samples[i] = curves.at(i).Evaluate(t);
}

void CurveCombiner::Add(std::span<const float> samples, float t) {
    for (size_t i = 0; i < samples.size(); ++i) curves.at(i).Add(samples[i], t);
}

void CurveCombiner::Update(float deltaTime) {
    for (CurveStructure& curve : curves) curve.Update(deltaTime);
}

float CurveCombiner::EvaluateMultipy(float t) const {
    float product = curves.empty() ? 0 : 1;
    for (const CurveStructure& curve : curves) product *= curve.Evaluate(t);
    return product;
}

float CurveCombiner::EvaluateAddition(float t) const {
    float sum = 0;
    for (const CurveStructure& curve : curves) sum += curve.Evaluate(t);
    return sum;
}

float CurveCombiner::EvaluateLerped(float t, float lerp) const {
    return engine::lerp(curves.at(0).Evaluate(t), curves.at(1).Evaluate(t), lerp);
}

}  // namespace Tessera
