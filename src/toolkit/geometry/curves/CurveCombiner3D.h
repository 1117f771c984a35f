#pragma once
#include <vector>

#include "engine/core/Curve.h"
#include "engine/core/Maths.h"

namespace Tessera {

/// Places over time, as three curves with keys at the same times.
class CurveCombiner3D {
    using Curve = engine::Curve;
    using Vector3 = engine::Vector3;

public:
    struct Frame {
        Vector3 value;
        float time = 0;
    };

    Curve x, y, z;

    Curve::Wrap PreWrapMode() const { return x.before; }
    void setPreWrapMode(Curve::Wrap mode) { x.before = y.before = z.before = mode; }
    Curve::Wrap PostWrapMode() const { return x.after; }
    void setPostWrapMode(Curve::Wrap mode) { x.after = y.after = z.after = mode; }

    float Duration() const { return x.duration(); }
    /// The length of the way is not measured.
    float Distance() const { return 1; }
    int Length() const { return int(x.keys().size()); }
    Frame GetFrame(int index) const;
    std::vector<Frame> Keys() const;

    /// With level slopes, unless there is a key at that time.
    void Add(const Vector3& sample, float atTime);
    Vector3 Evaluate(float t) const { return {x(t), y(t), z(t)}; }
    void Evaluate(float t, Vector3& result) const { result = Evaluate(t); }

    void SmoothTangent(int keyIndex, float weight);
    void SmoothAllTangents(float weight);
    static void SmoothCurve(Curve& curve, float weight);

    /// Drops the keys that are more than so many seconds older than the last.
    void LimitByTime(float timeLimit);
    /// The newest of some keys that is at least `t` older than the last, else the first.
    static int GetFrameIndexAtTime(const std::vector<Curve::Key>& keys, float t);
};

}  // namespace Tessera
