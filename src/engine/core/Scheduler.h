#pragma once
#include <coroutine>
#include <deque>
#include <vector>

#include "engine/core/Name.h"
#include "engine/core/Ref.h"
#include "engine/core/Routine.h"
#include "engine/core/Value.h"

namespace engine {

class Component;

/// Everything that is due later: routines and timers, in the order in which they were asked for.
class Scheduler {
public:
    ~Scheduler();

    RoutineHandle run(Component& host, Routine routine);
    void stop(RoutineHandle routine);
    void stopAllOf(const Component& host);
    bool isRunning(RoutineHandle routine) const;

    void later(Component& host, Name method, double seconds, Value argument);
    void cancelLater(Component& host, Name method);

    void runDue();
    void runEndOfFrame();

    static Scheduler& current();

private:
    friend struct detail::Wait;
    struct Task {
        Routine::Handle root;
        AnyRef host;
        std::uint32_t before = 0, after = 0;  // the neighbours among the routines of the same host
        std::uint32_t generation = 1;
        bool stepping = false, stopped = false;
    };
    struct Waiting {
        double due;          // game time
        std::int64_t frame;  // not before this one
        std::coroutine_handle<> resume;
        std::uint32_t task, generation;  // of the routine; for a timer its place, and 0
    };
    struct Timer {
        AnyRef host;  // none when it was cancelled
        Name method;
        Value argument;
    };

    void wait(detail::Wait::Until until, double seconds, std::coroutine_handle<> waiting);
    void step(std::uint32_t task, std::coroutine_handle<> resume);
    void finish(std::uint32_t task);
    void join(std::uint32_t task, Component& host);
    void leave(const Task& task, Component* host);
    void resume(std::vector<Waiting>& due);
    void callTimer(std::uint32_t number);
    void stopTask(std::uint32_t task);

    std::deque<Task> tasks_{Task{}};  // a deque: tasks stay where they are; number 0 is none
    std::vector<std::uint32_t> free_;
    std::vector<Waiting> waiting_, due_, endOfFrame_;
    std::vector<Timer> timers_;
    std::vector<std::uint32_t> freeTimers_;
    std::uint32_t stepping_ = 0;
};

}  // namespace engine
