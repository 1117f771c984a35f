#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "toolkit/geometry/curves/CurveCombiner3D.h"

namespace Tessera {

/// Remembers where its object has been in the last seconds.
class CurveFromMovingTransform : public Component {
public:
    float totalTime = 5;  // seconds
    int samples = 20;
    bool trackPositions = true;
    bool drawGizmos = true;

    CurveCombiner3D curve;
    std::vector<Vector3> points;  // evenly in time, from now backwards

    void start() override { Reset(); }
    void update() override;
    /// Switched off, it forgets its way.
    void TrackPositions(bool track);
    void Reset() { curve = {}; }
    void UpdatePoints();
};

}  // namespace Tessera
