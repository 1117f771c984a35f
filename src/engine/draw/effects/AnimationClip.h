#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {

ENUM(AnimatedValue, position, rotation, scale);

/// How one object below the animated one moves. An axis without a curve stays as it is.
struct AnimationTrack {
    std::string path;  // as "Arm/Hand"; none is the animated object itself
    AnimatedValue value = AnimatedValue::position;
    Curve x, y, z;  // over the seconds of the clip; rotations in degrees
};

/// A recorded movement, which an `Animation` plays.
class AnimationClip : public Asset {
public:
    bool loops = false;
    std::vector<AnimationTrack> tracks;

    /// Seconds, up to the last key of all curves.
    float length() const;
};

}  // namespace engine
