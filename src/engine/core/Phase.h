#pragma once
#include <map>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/FetchAhead.h"

namespace engine {

/// The components that are called in one part of the frame: by frame order, then in the order of their first coming.
/// Each keeps its place while it sleeps, so that a frame goes through memory from front to back, however pools mix
/// them.
class Phase {
public:
    Phase(int Component::*place, void (Component::*call)(), const char* name)
        : place_(place), call_(call), name_(name) {}

    /// A component that is added during the run has its first call in the next one.
    void add(Component& component);
    void remove(Component& component);
    /// Gives up the place of a component that is destroyed.
    void forget(Component& component);
    void run();

private:
    struct Row {
        std::vector<Component*> owners;  // of the places; null where a component was destroyed
        std::vector<Component*> called;  // the same, but null also for those that sleep
        std::size_t gaps = 0;
    };
    Row& rowOf(const Component& component) { return rows_[component.type().frameOrder]; }
    void closeGaps(Row& row);

    int Component::*place_;
    void (Component::*call_)();
    const char* name_;
    std::map<int, Row> rows_;  // by frame order
    GapSkipper<Component> skipper_;
    std::vector<Ref<Component>> latecomers_;
    bool isRunning_ = false;
};

}  // namespace engine
