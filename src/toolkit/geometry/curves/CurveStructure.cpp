#include "toolkit/geometry/curves/CurveStructure.h"

#include <algorithm>
#include <vector>

#include "toolkit/geometry/curves/CurveKeys.h"

namespace Tessera {

RECORD(CurveStructure) {
    FIELD(curve);
    FIELD(animationSpeed);
    FIELD(invert);
    FIELD(wrapMode);
}

void CurveStructure::Add(float sample, float t) {
    const int added = CurveKeys::add(curve, {t, sample});
    if (added < 0) return;
    for (int i = std::max(added - 1, 0); i <= added + 1 && i < int(curve.keys().size()); ++i) curve.smoothKey(i);
}

void CurveStructure::Update(float deltaTime) {
    curve.before = curve.after = wrapMode == WrapMode::Loop       ? Curve::Wrap::loop
                                 : wrapMode == WrapMode::PingPong ? Curve::Wrap::pingPong
                                                                  : Curve::Wrap::hold;
    if (animationSpeed == 0) return;
    CurveKeys::edit(curve, [&](std::vector<Curve::Key>& keys) {
        for (Curve::Key& key : keys) key.time += animationSpeed * deltaTime;
    });
}

}  // namespace Tessera
