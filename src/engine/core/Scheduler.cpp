#include "engine/core/Scheduler.h"

#include <algorithm>
#include <array>

#include "engine/core/World.h"

namespace engine {
namespace {

/// Coroutine frames by size, in steps of 64 bytes, kept for the next routine. Sanitized builds free them at once.
constexpr std::size_t kFrameStep = 64, kFrameSizes = 32;
#ifdef __SANITIZE_ADDRESS__
constexpr bool kKeepFrames = false;
#else
constexpr bool kKeepFrames = true;
#endif

std::array<std::vector<void*>, kFrameSizes>& spareFrames() {
    static auto& spare = *new std::array<std::vector<void*>, kFrameSizes>;
    return spare;
}

}  // namespace

void* Routine::promise_type::operator new(std::size_t size) {
    const std::size_t kind = (size + kFrameStep - 1) / kFrameStep;
    if (kind >= kFrameSizes) return ::operator new(size);
    std::vector<void*>& spare = spareFrames()[kind];
    if (spare.empty()) return ::operator new(kind * kFrameStep);
    void* frame = spare.back();
    spare.pop_back();
    return frame;
}

void Routine::promise_type::operator delete(void* frame, std::size_t size) {
    const std::size_t kind = (size + kFrameStep - 1) / kFrameStep;
    if (kind >= kFrameSizes || !kKeepFrames) return ::operator delete(frame);
    spareFrames()[kind].push_back(frame);
}

void detail::Wait::await_suspend(std::coroutine_handle<> waiting) const { Scheduler::current().wait(until, seconds, waiting); }

bool RoutineHandle::isRunning() const { return task_ && World::exists() && Scheduler::current().isRunning(*this); }

Scheduler& Scheduler::current() { return World::current().scheduler; }

Scheduler::~Scheduler() {
    for (Task& task : tasks_)
        if (task.root) task.root.destroy();
}

RoutineHandle Scheduler::run(Component& host, Routine routine) {
    std::uint32_t number;
    if (free_.empty()) {
        number = std::uint32_t(tasks_.size());
        tasks_.emplace_back();
    } else {
        number = free_.back();
        free_.pop_back();
    }
    Task& task = tasks_[number];
    task.root = std::exchange(routine.handle_, {});
    task.host = AnyRef(&host);
    task.stopped = false;
    join(number, host);
    const RoutineHandle handle(number, task.generation);
    step(number, task.root);
    return handle;
}

void Scheduler::join(std::uint32_t number, Component& host) {
    Task& task = tasks_[number];
    task.before = host.routines_;
    task.after = 0;
    if (task.before) tasks_[task.before].after = number;
    host.routines_ = number;
}

void Scheduler::leave(const Task& task, Component* host) {
    if (task.before) tasks_[task.before].after = task.after;
    if (task.after) tasks_[task.after].before = task.before;
    else if (host) host->routines_ = task.before;
}

bool Scheduler::isRunning(RoutineHandle routine) const {
    const Task& task = tasks_[routine.task_];
    return routine.task_ && task.generation == routine.generation_ && !task.stopped;
}

void Scheduler::step(std::uint32_t number, std::coroutine_handle<> resume) {
    Task& task = tasks_[number];
    const std::uint32_t outer = std::exchange(stepping_, number);
    task.stepping = true;
    resume.resume();
    task.stepping = false;
    stepping_ = outer;
    if (task.stopped || task.root.done()) finish(number);
}

void Scheduler::finish(std::uint32_t number) {
    Task& task = tasks_[number];
    const Routine::Handle root = std::exchange(task.root, {});
    const Ref<Component> host(static_cast<Component*>(task.host.object()));
    ++task.generation;
    task.stopped = false;
    free_.push_back(number);
    leave(task, host);
    if (root.done() && root.promise().error)
        World::guarded(host, "routine", [&] { std::rethrow_exception(root.promise().error); });
    root.destroy();
}

void Scheduler::stopTask(std::uint32_t number) {
    // One that is running goes on to its next wait and ends there.
    Task& task = tasks_[number];
    task.stopped = true;
    if (!task.stepping) finish(number);
}

void Scheduler::stop(RoutineHandle routine) {
    if (isRunning(routine)) stopTask(routine.task_);
}

void Scheduler::stopAllOf(const Component& host) {
    for (std::uint32_t number = host.routines_; number;) {
        const std::uint32_t before = tasks_[number].before;
        if (!tasks_[number].stopped) stopTask(number);
        number = before;
    }
}

void Scheduler::wait(detail::Wait::Until until, double seconds, std::coroutine_handle<> waiting) {
    const Waiting entry{until == detail::Wait::Until::time ? Time::now + seconds : 0, Time::frame + 1, waiting, stepping_,
                        tasks_[stepping_].generation};
    (until == detail::Wait::Until::endOfFrame ? endOfFrame_ : waiting_).push_back(entry);
}

void Scheduler::later(Component& host, Name method, double seconds, Value argument) {
    ++host.timers_;
    if (freeTimers_.empty()) {
        freeTimers_.push_back(std::uint32_t(timers_.size()));
        timers_.emplace_back();
    }
    const std::uint32_t number = freeTimers_.back();
    freeTimers_.pop_back();
    timers_[number] = {AnyRef(&host), method, std::move(argument)};
    waiting_.push_back({Time::now + seconds, Time::frame + 1, {}, number, 0});
}

void Scheduler::cancelLater(Component& host, Name method) {
    if (!host.timers_) return;
    const AnyRef wanted(&host);
    for (Timer& each : timers_)
        if (each.host.id() == wanted.id() && each.method == method) each.host = {}, --host.timers_;
}

void Scheduler::callTimer(std::uint32_t number) {
    const Timer timer = std::exchange(timers_[number], {});
    freeTimers_.push_back(number);
    auto* host = static_cast<Component*>(timer.host.object());
    if (!host) return;
    --host->timers_;
    host->answer(timer.method, timer.argument);
}

void Scheduler::resume(std::vector<Waiting>& due) {
    for (std::size_t i = 0; i < due.size(); ++i) {
        const Waiting each = due[i];
        if (!each.resume) {
            callTimer(each.task);
            continue;
        }
        const Task& task = tasks_[each.task];
        if (task.generation == each.generation && task.root && !task.stopped) step(each.task, each.resume);
    }
    due.clear();
}

void Scheduler::runDue() {
    // Times are sums of frames: a hair too early is due.
    const auto isDue = [](const Waiting& each) { return each.due <= Time::now + 1e-6 && each.frame <= Time::frame; };
    std::size_t kept = 0;
    for (const Waiting& each : waiting_) {
        if (isDue(each))
            due_.push_back(each);
        else
            waiting_[kept++] = each;
    }
    waiting_.resize(kept);
    resume(due_);
}

void Scheduler::runEndOfFrame() {
    std::vector<Waiting> due;
    due.swap(endOfFrame_);
    resume(due);
}

}  // namespace engine
