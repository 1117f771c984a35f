#pragma once
#include <bit>
#include <cmath>
#include <cstdint>
#include <utility>
#include <vector>

#include "engine/core/Maths.h"

namespace Tessera {

/// Finds, among many positions, the few that may be `approximately` a given one. They are numbered as they come.
class PositionIndex {
public:
    explicit PositionIndex(size_t expected) : first_(std::bit_ceil(expected), -1) { next_.reserve(expected); }

    void add(const engine::Vector3& p) {
        int& first = first_[bucket(cell(p.x, 0), cell(p.y, 0), cell(p.z, 0))];
        next_.push_back(std::exchange(first, int(next_.size())));
    }

    /// In no order. Some that are far away come, too, and some may come twice.
    template <class Visit>
    void forEachNear(const engine::Vector3& p, Visit visit) const {
        for (std::int64_t x = cell(p.x, -kReach); x <= cell(p.x, kReach); ++x)
            for (std::int64_t y = cell(p.y, -kReach); y <= cell(p.y, kReach); ++y)
                for (std::int64_t z = cell(p.z, -kReach); z <= cell(p.z, kReach); ++z)
                    for (int i = first_[bucket(x, y, z)]; i >= 0; i = next_[size_t(i)]) visit(i);
    }

private:
    static constexpr int kReach = 20;  // a millionth is at most 17 steps from one float to the next

    /// Cells are 1024 floats wide, whatever their size, with the round numbers in their middle.
    static std::int64_t cell(float value, int steps) {
        const std::int64_t size = std::bit_cast<std::uint32_t>(std::fabs(value));
        return ((value < 0 ? -size : size) + steps + 512) >> 10;
    }

    size_t bucket(std::int64_t x, std::int64_t y, std::int64_t z) const {
        std::uint64_t hash = 0;
        for (const std::int64_t part : {x, y, z}) {
            hash = (hash ^ std::uint64_t(part)) * 0x9e3779b97f4a7c15u;
            hash ^= hash >> 32;
        }
        return hash & (first_.size() - 1);
    }

    std::vector<int> first_, next_;
};

}  // namespace Tessera
