#pragma once
#include <array>
#include <vector>

#include "engine/core/Maths.h"

namespace Tessera {

/// Where the members of a flock are at the start of a frame, sorted into cells, so that each looks only at those near
/// it.
class FlockNeighbours {
    using Vector3 = engine::Vector3;

public:
    /// Sums over the other members; one at the very same place is not seen.
    struct Survey {
        float nearby = 0;  // how many
        Vector3 offsets, velocities;
        float tooClose = 0;
        Vector3 away;  // from those that are too close; the closer, the more
    };

    void clear() { added_.clear(); }
    void add(const Vector3& position, const Vector3& velocity) { added_.push_back({position, velocity}); }
    /// After all have been added. `reach` is about how far they will look.
    void sort(float reach);
    Survey survey(const Vector3& position, float nearbyDistance, float separation) const;

private:
    struct Member {
        Vector3 position, velocity;
    };
    using Cell = std::array<int, 3>;

    Cell cellAt(const Vector3& position) const;
    size_t numberOf(const Cell& cell) const { return size_t((cell[2] * counts_[1] + cell[1]) * counts_[0] + cell[0]); }

    std::vector<Member> added_;
    std::array<std::vector<float>, 3> positions_, velocities_;  // by axis, in the order of the cells
    std::vector<int> firstOfCell_;
    Vector3 corner_, cellsPerUnit_;
    Cell counts_{1, 1, 1};
};

}  // namespace Tessera
