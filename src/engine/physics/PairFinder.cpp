#include "engine/physics/PairFinder.h"

#include <algorithm>
#include <numeric>

namespace engine {

void PairFinder::clear() {
    for (std::vector<Box>& each : boxes_) each.clear();
}

const std::vector<PairFinder::Pair>& PairFinder::find(const Layers& layers) {
    pairs_.clear();
    std::array<int, 32> order;
    std::iota(order.begin(), order.end(), 0);
    const auto count = [this](int layer) { return boxes_[std::size_t(layer)].size(); };
    std::sort(order.begin(), order.end(), [&](int a, int b) { return std::pair(count(a), a) < std::pair(count(b), b); });

    // Who comes later looks for those before it; the last ones, who are the most, need not be in the grid at all.
    LayerMask later{}, entered{};
    for (auto layer = order.rbegin(); layer != order.rend() && count(*layer) > 0; ++layer) {
        later.bits |= 1u << *layer;
        if (layers.metBy(*layer).bits & later.bits) entered.bits |= 1u << *layer;
    }
    if (!entered.bits) return pairs_;
    layOut(entered);
    for (const int layer : order) {
        const LayerMask met{layers.metBy(layer).bits & entered.bits};
        for (const Box& box : boxes_[std::size_t(layer)]) {
            if (met.bits) look(box, met);
            if (entered.has(layer)) enter(box, layer);
        }
    }
    return pairs_;
}

void PairFinder::layOut(LayerMask entered) {
    cells_.fill(0);
    entries_.clear();
    Vector3 least = Vector3::one * std::numeric_limits<float>::max(), most = -least, sizes;
    float count = 0;
    for (int layer = 0; layer < 32; ++layer) {
        if (!entered.has(layer)) continue;
        for (const Box& box : boxes_[std::size_t(layer)]) {
            const Vector3 &center = box.bounds.center, &half = box.bounds.extents;
            for (int axis = 0; axis < 3; ++axis) {
                least[axis] = std::min(least[axis], center[axis]);
                most[axis] = std::max(most[axis], center[axis]);
            }
            sizes += half * 2;
            ++count;
        }
    }
    // The axis along which they differ least is of no help.
    const Vector3 spread = most - least;
    const float thinnest = std::min({spread.x, spread.y, spread.z});
    across_ = spread.x == thinnest ? &Vector3::y : &Vector3::x;
    along_ = spread.z == thinnest && across_ == &Vector3::x ? &Vector3::y : &Vector3::z;
    cellsPerUnit_ = count / std::max({sizes.*across_, sizes.*along_, 1e-6f * count});
}

PairFinder::Span PairFinder::cover(const Bounds& bounds) const {
    // Whole numbers by cutting off, which needs positive ones. That they are inexact far out harms nothing: the order
    // stays.
    const auto cell = [this](float place) {
        constexpr float kMost = 1 << 20;
        return int(std::max(-kMost, std::min(kMost, place * cellsPerUnit_)) + kMost);
    };
    const float x = bounds.center.*across_, y = bounds.center.*along_;
    const float width = bounds.extents.*across_, height = bounds.extents.*along_;
    const int left = cell(x - width), low = cell(y - height);
    return {left, std::min(cell(x + width), left + kSide - 1), low, std::min(cell(y + height), low + kSide - 1)};
}

void PairFinder::enter(const Box& box, int layer) {
    const Span span = cover(box.bounds);
    for (int row = span.low; row <= span.high; ++row)
        for (int column = span.left; column <= span.right; ++column) {
            int& first = cellIn(cells_, column, row);
            entries_.push_back({box, layer, first});
            first = int(entries_.size());
        }
}

void PairFinder::look(const Box& box, LayerMask met) {
    const Span span = cover(box.bounds);
    for (int row = span.low; row <= span.high; ++row)
        for (int column = span.left; column <= span.right; ++column)
            for (int i = cellIn(cells_, column, row); i != 0; i = entries_[std::size_t(i) - 1].next) {
                const Entry& entry = entries_[std::size_t(i) - 1];
                if (!box.bounds.intersects(entry.box.bounds) || !met.has(entry.layer)) continue;
                // Two that share several cells are a pair in the first of them only.
                const Span other = cover(entry.box.bounds);
                const int firstColumn = std::max(span.left, other.left), firstRow = std::max(span.low, other.low);
                if (((column ^ firstColumn) | (row ^ firstRow)) & (kSide - 1)) continue;
                pairs_.push_back({entry.box.owner, box.owner});
            }
}

}  // namespace engine
