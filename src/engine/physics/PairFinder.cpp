#include "engine/physics/PairFinder.h"

#include <algorithm>
#include <numeric>
#include <span>

namespace engine {
namespace {

Vector3 larger(const Vector3& a, const Vector3& b) {
    return {std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)};
}

}  // namespace

void PairFinder::clear() {
    for (std::vector<Box>& each : boxes_) each.clear();
}

const std::vector<PairFinder::Pair>& PairFinder::find(const Layers& layers) {
    pairs_.clear();
    std::array<int, 32> order;
    std::iota(order.begin(), order.end(), 0);
    const auto count = [this](int layer) { return boxes_[std::size_t(layer)].size(); };
    std::ranges::sort(order, {}, [&](int layer) { return std::pair(count(layer), layer); });

    // Boxes on a later, fuller layer look for those on earlier ones, so the fullest need not be in the grid at all.
    LayerMask later{}, entered{}, looking{};
    for (auto layer = order.rbegin(); layer != order.rend() && count(*layer) > 0; ++layer) {
        later.bits |= 1u << *layer;
        const std::uint32_t lookingForIt = layers.metBy(*layer).bits & later.bits;
        if (lookingForIt) entered.bits |= 1u << *layer;
        looking.bits |= lookingForIt;
    }
    if (!entered.bits) return pairs_;
    layOut(entered, looking);
    for (const int layer : order) {
        const std::vector<Box>& boxes = boxes_[std::size_t(layer)];
        const LayerMask met = layers.metBy(layer);
        const bool meetsItself = met.has(layer);
        if (looking.has(layer) && !meetsItself) lookWithAll(boxes, met);
        if (!entered.has(layer)) continue;
        for (const Box& box : boxes) {
            if (meetsItself) look(box, cellOf(box), met);
            enter(box, layer);
        }
    }
    return pairs_;
}

void PairFinder::layOut(LayerMask entered, LayerMask looking) {
    cells_.fill(0);
    entries_.clear();
    Vector3 least = Vector3::one * std::numeric_limits<float>::max(), most = -least, sizes;
    float count = 0;
    reach_ = {};
    for (int layer = 0; layer < 32; ++layer) {
        const std::vector<Box>& boxes = boxes_[std::size_t(layer)];
        if (looking.has(layer))
            for (const Box& box : boxes) reach_ = larger(reach_, box.bounds.extents);
        if (!entered.has(layer)) continue;
        for (const Box& box : boxes) {
            least = -larger(-least, -box.bounds.center);
            most = larger(most, box.bounds.center);
            sizes += box.bounds.extents * 2;
        }
        count += float(boxes.size());
    }
    // The axis along which the boxes differ least is of no help.
    const Vector3 spread = most - least;
    const float thinnest = std::min({spread.x, spread.y, spread.z});
    across_ = spread.x == thinnest ? &Vector3::y : &Vector3::x;
    along_ = spread.z == thinnest && across_ == &Vector3::x ? &Vector3::y : &Vector3::z;
    // A cell is about as large as a box in it, and not so small that a giant who looks would need many of them.
    const float size =
        std::max({sizes.*across_ / count, sizes.*along_ / count, reach_.*across_ / 2, reach_.*along_ / 2});
    cellsPerUnit_ = 1 / std::max(size, 1e-6f);
}

int PairFinder::column(float place) const {
    // A whole number by cutting off, which needs a positive one. That it is inexact far out harms nothing: order stays.
    constexpr float kMost = 1 << 20;
    return int(std::max(-kMost, std::min(kMost, place * cellsPerUnit_)) + kMost);
}

/// Into every cell in which the middle of a box could lie that touches it.
void PairFinder::enter(const Box& box, int layer) {
    const auto columns = [&](float Vector3::*axis) {
        const float middle = box.bounds.center.*axis, far = box.bounds.extents.*axis + reach_.*axis;
        const int first = column(middle - far);
        return std::pair(first, std::min(column(middle + far), first + kSide - 1));
    };
    const auto [left, right] = columns(across_);
    const auto [low, high] = columns(along_);
    for (int along = low; along <= high; ++along)
        for (int across = left; across <= right; ++across) {
            int& first = cell(across, along);
            entries_.emplace_back(&box, layer, first);
            first = int(entries_.size());
        }
}

void PairFinder::lookWithAll(const std::vector<Box>& boxes, LayerMask met) {
    // Most boxes are alone in their cell. They are sorted out without a branch for the processor to guess wrong.
    if (inCompany_.size() < boxes.size()) inCompany_.resize(boxes.size());
    std::size_t count = 0;
    for (const Box& box : boxes) {
        const int first = cellOf(box);
        inCompany_[count] = {&box, first};
        count += first != 0;
    }
    for (const auto& [box, first] : std::span(inCompany_).first(count)) look(*box, first, met);
}

void PairFinder::look(const Box& box, int first, LayerMask met) {
    for (int i = first; i != 0;) {
        const Entry& entry = entries_[std::size_t(i) - 1];
        if (box.bounds.intersects(entry.box->bounds) && met.has(entry.layer))
            pairs_.push_back({entry.box->owner, box.owner});
        i = entry.next;
    }
}

}  // namespace engine
