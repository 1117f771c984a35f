#pragma once
#include "engine/core/Maths.h"

namespace engine {

/// All places of the world that a camera shows within a rectangle of its picture, however near or far.
class ViewRegion {
public:
    /// One of its four sides, by a place on it and the direction that leads in.
    void setSide(int side, const Vector3& place, const Vector3& inwards) {
        x_[side] = inwards.x, y_[side] = inwards.y, z_[side] = inwards.z;
        least_[side] = dot(place, inwards);
    }
    bool contains(const Vector3& point) const {
        const auto inside = Pairs(x_ * point.x + y_ * point.y + z_ * point.z >= least_);
        return (inside[0] & inside[1]) == -1;
    }

private:
    using Four [[gnu::vector_size(4 * sizeof(float))]] = float;     // the processor asks all sides at once
    using Pairs [[gnu::vector_size(sizeof(Four))]] = std::int64_t;  // of its answers; a yes has all bits set
    Four x_{}, y_{}, z_{}, least_{};
};

}  // namespace engine
