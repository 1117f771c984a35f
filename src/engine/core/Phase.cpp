/*
 * Makes one call on the awake components, row by row in frame order. A component stores the index
 * of its own place: `add` hands it out, `remove` only silences it, and `forget` gives it up.
 */
#include "engine/core/Phase.h"

#include "engine/core/World.h"

namespace engine {

void Phase::add(Component& component) {
    // Adding now could reallocate the vector that `run` is walking.
    if (isRunning_) return latecomers_.push_back(component);
    Row& row = rowOf(component);
    if (component.*place_ < 0) {
        component.*place_ = int(row.owners.size());
        row.owners.push_back(&component);
        row.called.emplace_back();
    }
    row.called[std::size_t(component.*place_)] = &component;
}

void Phase::remove(Component& component) {
    if (component.*place_ >= 0) rowOf(component).called[std::size_t(component.*place_)] = nullptr;
}

void Phase::forget(Component& component) {
    if (component.*place_ < 0) return;
    const auto place = std::size_t(std::exchange(component.*place_, -1));
    Row& row = rowOf(component);
    row.owners[place] = row.called[place] = nullptr;
    ++row.gaps;
}

void Phase::run() {
    isRunning_ = true;
    for (auto& [order, row] : rows_) {
        // Closes up only when over a quarter is empty: 2 gaps of 8 stay, 3 are closed.
        if (row.gaps * 4 > row.owners.size()) closeGaps(row);
        skipper_.forEach(row.called,
                         [this](Component& each) { World::guarded(&each, name_, [&] { (each.*call_)(); }); });
    }
    isRunning_ = false;
    // `isRunning_` is already false, so `add` really places them.
    for (const Ref<Component>& each : latecomers_)
        if (each && each->isActive()) add(*each);
    latecomers_.clear();
}

void Phase::closeGaps(Row& row) {
    std::size_t kept = 0;
    for (std::size_t i = 0; i < row.owners.size(); ++i) {
        if (!row.owners[i]) continue;
        // Sleeping components move too, so their stored index must follow.
        row.owners[i]->*place_ = int(kept);
        row.owners[kept] = row.owners[i];
        row.called[kept++] = row.called[i];
    }
    row.owners.resize(kept);
    row.called.resize(kept);
    row.gaps = 0;
}

}  // namespace engine
