#pragma once
#include "engine/core/Maths.h"

namespace Tessera {

/// A curve from `st` to `en` that one point pulls aside.
struct QuadBez {
    using Vector3 = engine::Vector3;

    static Vector3 Interp(const Vector3& st, const Vector3& en, const Vector3& ctrl, float t) {
        const float d = 1 - t;
        return st * (d * d) + ctrl * (2 * d * t) + en * (t * t);
    }
    static Vector3 Velocity(const Vector3& st, const Vector3& en, const Vector3& ctrl, float t) {
        return (2 * st - 4 * ctrl + 2 * en) * t + 2 * ctrl - 2 * st;
    }
    static void GizmoDraw(const Vector3& st, const Vector3& en, const Vector3& ctrl, float t);
};

}  // namespace Tessera
