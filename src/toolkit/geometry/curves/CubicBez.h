#pragma once
#include "engine/core/Maths.h"

namespace Tessera {

/// A curve from `st` to `en` that leaves towards the one control point and arrives from the other.
struct CubicBez {
    using Vector3 = engine::Vector3;

    static Vector3 Interp(const Vector3& st, const Vector3& en, const Vector3& ctrl1, const Vector3& ctrl2, float t) {
        const float d = 1 - t;
        return st * (d * d * d) + ctrl1 * (3 * d * d * t) + ctrl2 * (3 * d * t * t) + en * (t * t * t);
    }
    static Vector3 Velocity(const Vector3& st, const Vector3& en, const Vector3& ctrl1, const Vector3& ctrl2, float t) {
        return (9 * ctrl1 - 3 * st - 9 * ctrl2 + 3 * en) * (t * t) + (6 * st - 12 * ctrl1 + 6 * ctrl2) * t + 3 * ctrl1 -
               3 * st;
    }
    static void GizmoDraw(const Vector3& st, const Vector3& en, const Vector3& ctrl1, const Vector3& ctrl2, float t);
};

}  // namespace Tessera
