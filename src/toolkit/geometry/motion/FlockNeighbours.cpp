/*
 * Answers who is near a point without looking at the whole flock. Members are added, then `sort`
 * lays them out cell by cell in separate lists per axis, and `survey` runs through the cells
 * around a point, four members at a time. Surveys read only the sorted lists, so members added
 * later are missing until the next `sort`. The results are sums and counts; averaging is left to
 * the caller.
 */
#include "toolkit/geometry/motion/FlockNeighbours.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <numeric>

#include "toolkit/geometry/numbers/Vector3Extensions.h"

namespace Tessera {

using engine::Vector3;

namespace {

constexpr int kMostFlockCells = 32;  // along each axis

// Four neighbours at once, and without a branch: who is near cannot be foreseen.
using FourFloats = float __attribute__((vector_size(16)));
using FourFlags = int __attribute__((vector_size(16)));

// Copies, because `first` need not be aligned for a vector. Three values after `first` must exist.
FourFloats fourFrom(const std::vector<float>& list, int first) {
    FourFloats four;
    std::memcpy(&four, list.data() + first, sizeof four);
    return four;
}
// A flag is all ones or all zeros, and the casts keep the bits as they are, so each value either
// survives whole or becomes 0.
FourFloats onlyWhere(FourFlags flags, FourFloats values) { return FourFloats(flags & FourFlags(values)); }
float total(FourFloats four) { return four[0] + four[1] + four[2] + four[3]; }

struct FourVectors {
    FourFloats x{}, y{}, z{};

    void add(FourFlags flags, const FourVectors& more) {
        x += onlyWhere(flags, more.x), y += onlyWhere(flags, more.y), z += onlyWhere(flags, more.z);
    }
    Vector3 sum() const { return {total(x), total(y), total(z)}; }
};

}  // namespace

FlockNeighbours::Cell FlockNeighbours::cellAt(const Vector3& position) const {
    Cell cell;
    for (int axis = 0; axis < 3; ++axis) {
        // Places outside the grid fall into the cell at its edge: with 32 cells, 40.2 becomes 31
        // and -3 becomes 0. The limit is applied before the conversion, so a far place cannot
        // overflow the int.
        const float place = (position[axis] - corner_[axis]) * cellsPerUnit_[axis];
        cell[size_t(axis)] = place > 0 ? int(std::min(place, float(counts_[size_t(axis)] - 1))) : 0;
    }
    return cell;
}

void FlockNeighbours::sort(float reach) {
    Vector3 farCorner = corner_ = added_.empty() ? Vector3() : added_[0].position;
    for (const Member& member : added_) {
        corner_ = Vector3Extensions::GetMin(corner_, member.position);
        farCorner = Vector3Extensions::GetMax(farCorner, member.position);
    }
    for (int axis = 0; axis < 3; ++axis) {
        const float size = farCorner[axis] - corner_[axis];
        // A cell is at least as wide as the reach, and wide enough that 32 cover the flock; the
        // last term prevents a division by zero. A size of 10 and a reach of 2 give 0.5 cells per
        // unit and 6 cells.
        cellsPerUnit_[axis] = 1 / std::max({reach, size / kMostFlockCells, 0.001f});
        counts_[size_t(axis)] = int(std::min(float(kMostFlockCells), size * cellsPerUnit_[axis] + 1));
        positions_[size_t(axis)].resize(added_.size() + 3);  // the last four may reach beyond the end
        velocities_[size_t(axis)].resize(added_.size() + 3);
    }

    firstOfCell_.reserve(kMostFlockCells * kMostFlockCells * kMostFlockCells + 1);
    // The extra entry is the end of the last cell.
    firstOfCell_.assign(size_t(counts_[0] * counts_[1] * counts_[2]) + 1, 0);
    for (const Member& member : added_) ++firstOfCell_[numberOf(cellAt(member.position))];
    // Counts become the end of each cell, and placing members counts them down to its start. Cells
    // with 2, 0 and 1 members go from 2, 0, 1, 0 over 2, 2, 3, 3 to 0, 2, 2, 3.
    std::partial_sum(firstOfCell_.begin(), firstOfCell_.end(), firstOfCell_.begin());
    for (const Member& member : added_) {
        const size_t place = size_t(--firstOfCell_[numberOf(cellAt(member.position))]);
        for (int axis = 0; axis < 3; ++axis) {
            positions_[size_t(axis)][place] = member.position[axis];
            velocities_[size_t(axis)][place] = member.velocity[axis];
        }
    }
}

FlockNeighbours::Survey FlockNeighbours::survey(const Vector3& position, float nearbyDistance, float separation) const {
    if (firstOfCell_.empty()) return {};
    const Vector3 reach = Vector3::one * std::max(std::fabs(nearbyDistance), std::fabs(separation));
    const Cell from = cellAt(position - reach), to = cellAt(position + reach);
    FourFlags nearby{}, tooClose{};
    FourVectors offsets, velocities, away;
    for (int z = from[2]; z <= to[2]; ++z)
        for (int y = from[1]; y <= to[1]; ++y) {
            // Cells next to each other along x are also neighbours in the lists, so a whole row is
            // read as one run.
            const int end = firstOfCell_[numberOf({to[0], y, z}) + 1];
            for (int i = firstOfCell_[numberOf({from[0], y, z})]; i < end; i += 4) {
                const FourVectors way{fourFrom(positions_[0], i) - position.x, fourFrom(positions_[1], i) - position.y,
                                      fourFrom(positions_[2], i) - position.z};
                const FourFloats squared = way.x * way.x + way.y * way.y + way.z * way.z;
                // Cuts off what lies beyond the run: with two members left, only the first two
                // lanes count. A distance of 0 leaves out the asking member itself.
                const FourFlags isSeen = (FourFlags{0, 1, 2, 3} < end - i) & (squared > 0.0f);
                const FourFlags isNearby = isSeen & (squared < nearbyDistance * nearbyDistance);
                const FourFlags isTooClose = isSeen & (squared < separation * separation);
                nearby -= isNearby, tooClose -= isTooClose;  // yes is -1
                offsets.add(isNearby, way);
                velocities.add(isNearby,
                               {fourFrom(velocities_[0], i), fourFrom(velocities_[1], i), fourFrom(velocities_[2], i)});
                // Makes the push as long as 1 / distance: 2 at a distance of 0.5, 4 at 0.25. The
                // tiny addend keeps the division finite at distance 0.
                const FourFloats push = -1.0f / (squared + 1e-20f);
                away.add(isTooClose, {way.x * push, way.y * push, way.z * push});
            }
        }
    const auto count = [](FourFlags four) { return float(four[0] + four[1] + four[2] + four[3]); };
    return {count(nearby), offsets.sum(), velocities.sum(), count(tooClose), away.sum()};
}

}  // namespace Tessera
