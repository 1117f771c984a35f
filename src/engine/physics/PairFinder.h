#pragma once
#include <array>
#include <vector>

#include "engine/core/Layers.h"
#include "engine/physics/Collider.h"

namespace engine {

/// Finds out of thousands of boxes the pairs that overlap and whose layers meet. The boxes of the fuller layers look
/// for those of the others in a grid of two axes that repeats itself for ever, so that no place is outside.
class PairFinder {
public:
    struct Pair {
        Collider *a, *b;
    };

    void clear();
    void add(Collider& collider, int layer) { boxes_[std::size_t(layer)].emplace_back(collider); }
    /// Each pair once; they stay until the next call.
    const std::vector<Pair>& find(const Layers& layers);

private:
    struct Box {
        explicit Box(Collider& collider) : bounds(collider.bounds()), owner(&collider) {}
        Bounds bounds;
        Collider* owner;
    };
    struct Entry {
        const Box* box;
        int layer, next;  // in the same cell
    };

    void layOut(LayerMask entered, LayerMask looking);
    void enter(const Box& box, int layer);
    void lookWithAll(const std::vector<Box>& boxes, LayerMask met);
    void look(const Box& box, int firstEntry, LayerMask met);
    int column(float place) const;
    int& cell(int across, int along) {
        return cells_[std::size_t((along & (kSide - 1)) * kSide + (across & (kSide - 1)))];
    }
    int cellOf(const Box& box) { return cell(column(box.bounds.center.*across_), column(box.bounds.center.*along_)); }

    static constexpr int kSide = 128;
    std::array<std::vector<Box>, 32> boxes_;  // by layer
    std::array<int, kSide * kSide> cells_;    // the latest entry in each, counted from 1; 0 is none
    std::vector<Entry> entries_;
    std::vector<std::pair<const Box*, int>> inCompany_;  // with the latest entry of their cells
    std::vector<Pair> pairs_;
    float Vector3::*across_ = &Vector3::x;  // the axes of the grid
    float Vector3::*along_ = &Vector3::y;
    Vector3 reach_;  // half of the largest box that looks
    float cellsPerUnit_ = 1;
};

}  // namespace engine
