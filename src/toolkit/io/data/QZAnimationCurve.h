#pragma once
#include <vector>

#include "engine/core/Curve.h"

namespace Tessera {

enum class WrapMode { Default = 0, Once = 1, Clamp = 1, Loop = 2, PingPong = 4, ClampForever = 8 };

/// A curve as it is stored and sent: with the modes that an editor of curves needs, and the engine does not.
struct QZAnimationCurve {
    struct Keyframe {
        float time = 0, value = 0, inTangent = 0, outTangent = 0;
        int tangentMode = 0;

        friend bool operator==(const Keyframe&, const Keyframe&) = default;
    };

    std::vector<Keyframe> keys;
    WrapMode preWrapMode = WrapMode::Default, postWrapMode = WrapMode::Default;

    engine::Curve toCurve() const {
        using Wrap = engine::Curve::Wrap;
        const auto wrap = [](WrapMode mode) {
            return mode == WrapMode::Loop ? Wrap::loop : mode == WrapMode::PingPong ? Wrap::pingPong : Wrap::hold;
        };
        engine::Curve curve({}, wrap(preWrapMode), wrap(postWrapMode));
        for (const Keyframe& key : keys) curve.addKey({key.time, key.value, key.inTangent, key.outTangent});
        return curve;
    }

    friend bool operator==(const QZAnimationCurve&, const QZAnimationCurve&) = default;
};

}  // namespace Tessera
