#pragma once
#include <vector>

#include "toolkit/geometry/curves/WrapMode.h"

namespace Tessera {

/// A curve as it is stored and sent: with the modes that an editor of curves needs, and the engine does not.
struct QZAnimationCurve {
    struct Keyframe {
        float time = 0, value = 0, inTangent = 0, outTangent = 0;
        int tangentMode = 0;

        friend bool operator==(const Keyframe&, const Keyframe&) = default;
    };

    std::vector<Keyframe> keys;
    WrapMode preWrapMode = WrapMode::Default, postWrapMode = WrapMode::Default;

    friend bool operator==(const QZAnimationCurve&, const QZAnimationCurve&) = default;
};

}  // namespace Tessera
