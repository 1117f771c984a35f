/*
 * Registers the fields of clips and tracks and measures a clip by its longest curve.
 */
#include "engine/draw/effects/AnimationClip.h"

#include <algorithm>

namespace engine {

RECORD(AnimationTrack) {
    FIELD(path);
    FIELD(value);
    FIELD(x);
    FIELD(y);
    FIELD(z);
}

ASSET(AnimationClip) {
    FIELD(loops);
    FIELD(tracks);
}

// Without tracks it is 0, and `Animation::update` then does not loop.
float AnimationClip::length() const {
    float length = 0;
    for (const AnimationTrack& track : tracks)
        length = std::max({length, track.x.duration(), track.y.duration(), track.z.duration()});
    return length;
}

}  // namespace engine
