#pragma once
#include "engine/core/Component.h"
#include "toolkit/geometry/curves/WrapMode.h"

namespace Tessera {

/// A curve that can wander along its time axis.
struct CurveStructure {
    Curve curve;
    float animationSpeed = 0;  // seconds a second
    bool invert = false;
    WrapMode wrapMode = WrapMode::PingPong;

    float Evaluate(float t) const { return invert ? -curve(t) : curve(t); }
    /// Unless there is a key at that time.
    void Add(float sample, float t);
    void Update(float deltaTime);
};

}  // namespace Tessera
