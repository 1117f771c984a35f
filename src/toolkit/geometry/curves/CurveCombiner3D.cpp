#include "toolkit/geometry/curves/CurveCombiner3D.h"

#include "toolkit/geometry/curves/CurveKeys.h"

namespace Tessera {

using engine::Curve;
using engine::Vector3;

CurveCombiner3D::Frame CurveCombiner3D::GetFrame(int index) const {
    const auto key = [&](const Curve& curve) { return curve.keys().at(size_t(index)); };
    return {{key(x).value, key(y).value, key(z).value}, key(x).time};
}

std::vector<CurveCombiner3D::Frame> CurveCombiner3D::Keys() const {
    std::vector<Frame> frames;
    for (int i = 0; i < Length(); ++i) frames.push_back(GetFrame(i));
    return frames;
}

void CurveCombiner3D::Add(const Vector3& sample, float atTime) {
    CurveKeys::add(x, {atTime, sample.x});
    CurveKeys::add(y, {atTime, sample.y});
    CurveKeys::add(z, {atTime, sample.z});
}

void CurveCombiner3D::SmoothTangent(int keyIndex, float weight) {
    for (Curve* curve : {&x, &y, &z})
        CurveKeys::edit(*curve,
                        [&](std::vector<Curve::Key>& keys) { CurveKeys::smooth(keys, size_t(keyIndex), weight); });
}

void CurveCombiner3D::SmoothAllTangents(float weight) {
    for (Curve* curve : {&x, &y, &z}) SmoothCurve(*curve, weight);
}

void CurveCombiner3D::SmoothCurve(Curve& curve, float weight) {
    CurveKeys::edit(curve, [&](std::vector<Curve::Key>& keys) { CurveKeys::smoothAll(keys, weight); });
}

void CurveCombiner3D::LimitByTime(float timeLimit) {
    const auto isTooOld = [oldest = Duration() - timeLimit](const Curve::Key& key) { return key.time < oldest; };
    for (Curve* curve : {&x, &y, &z})
        if (!curve->empty() && isTooOld(curve->keys().front()))
            CurveKeys::edit(*curve, [&](std::vector<Curve::Key>& keys) { std::erase_if(keys, isTooOld); });
}

int CurveCombiner3D::GetFrameIndexAtTime(const std::vector<Curve::Key>& keys, float t) {
    const float last = keys.at(keys.size() - 1).time;
    size_t i = keys.size() - 1;
    while (i > 0 && keys[i].time > last - t) --i;
    return int(i);
}

}  // namespace Tessera
