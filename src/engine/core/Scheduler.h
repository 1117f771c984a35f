#pragma once
#include <array>
#include <coroutine>
#include <deque>
#include <vector>

#include "engine/core/FetchAhead.h"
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
        double due;            // game time
        std::int64_t frame;    // the earliest frame for it
        std::uint64_t ticket;  // whoever asked earlier has a lower one
        std::coroutine_handle<> resume;
        std::uint32_t task, generation;  // of the routine; for a timer its place, and 0
    };
    struct Timer {
        AnyRef host;  // none when the timer was cancelled
        Name method;
        Value argument;
    };

    void wait(detail::Wait::Until until, double seconds, std::coroutine_handle<> waiting);
    std::vector<Waiting>& markFor(double due);
    void takeDue(std::vector<Waiting>& waiting);
    void dropEnded();
    const AnyRef& hostOf(const Waiting& waiting) const;
    void fetchHostsAhead();
    void step(std::uint32_t task, std::coroutine_handle<> resume);
    void finish(std::uint32_t task);
    void join(std::uint32_t task, Component& host);
    void leave(const Task& task, Component* host);
    bool hasEnded(const Waiting& routine) const;
    void resumeDue();
    void callTimer(std::uint32_t number);
    void stopTask(std::uint32_t task);

    std::deque<Task> tasks_{Task{}};  // a deque: tasks stay where they are; number 0 is none
    std::vector<std::uint32_t> free_;
    // Thousands of routines wait for seconds on end. They stand around a dial by their time, and a frame looks only at
    // the marks that the hand passes. One that waits for more than a round is passed over until the right one.
    static constexpr int kMarks = 256, kMarksPerSecond = 32;
    std::array<std::vector<Waiting>, kMarks> dial_;
    std::int64_t hand_ = 0;  // the mark of the last frame, counted over all rounds
    std::vector<Waiting> forFrame_, forEndOfFrame_, due_;
    std::uint64_t tickets_ = 0;
    ColdObjects hosts_;
    std::vector<Timer> timers_;
    std::vector<std::uint32_t> freeTimers_;
    std::uint32_t stepping_ = 0;
};

}  // namespace engine
