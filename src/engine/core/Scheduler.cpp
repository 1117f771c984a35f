/*
 * Runs coroutines and timers on behalf of components. A routine runs at once up to its first wait,
 * which files its handle on the dial, for the next frame or for the end of the frame; runDue and
 * runEndOfFrame collect what is due and resume it. Tasks and timers are known by reusable numbers,
 * and a task's generation tells its present routine from earlier ones with the same number. While
 * a routine runs, stepping_ holds its number, so that a wait knows whom it belongs to. Stopping a
 * routine in the middle of its step only marks it, and step() finishes it afterwards.
 */
#include "engine/core/Scheduler.h"

#include <algorithm>

#include "engine/core/World.h"

namespace engine {
namespace {

constexpr double kHair = 1e-6;  // times are sums of frames: so much too early is due

double lateness = 0;  // how long before this frame the step that runs now was due

/// What falls between two frames happens late, but what follows counts from when it was due: otherwise all that repeats
/// would be slower on some displays. A routine that has missed a whole beat does not make up for it.
double dueIn(double seconds) { return Time::now + seconds - (lateness < seconds ? lateness : 0); }

}  // namespace

void detail::Wait::await_suspend(std::coroutine_handle<> waiting) const {
    Scheduler::current().wait(until, seconds, waiting);
}

// Number 0 means no routine, and a handle may be asked when there is no world any more.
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
    // Made before the first step: a routine that ends in it raises the generation, and this handle
    // then rightly counts as ended.
    const RoutineHandle handle(number, task.generation);
    step(number, task.root);
    return handle;
}

void Scheduler::join(std::uint32_t number, Component& host) {
    Task& task = tasks_[number];
    // The newest routine heads the host's list: after starting 1, 2 and 3, routines_ is 3. When 2
    // leaves, 3 and 1 become neighbours.
    task.before = host.routines_;
    task.after = 0;
    if (task.before) tasks_[task.before].after = number;
    host.routines_ = number;
}

void Scheduler::leave(const Task& task, Component* host) {
    if (task.before) tasks_[task.before].after = task.after;
    if (task.after)
        tasks_[task.after].before = task.before;
    else if (host)
        host->routines_ = task.before;
}

bool Scheduler::isRunning(RoutineHandle routine) const {
    const Task& task = tasks_[routine.task_];
    return routine.task_ && task.generation == routine.generation_ && !task.stopped;
}

void Scheduler::step(std::uint32_t number, std::coroutine_handle<> resume) {
    Task& task = tasks_[number];
    // Remembered because a step may start another routine, whose first step runs inside this one.
    const std::uint32_t outer = std::exchange(stepping_, number);
    task.stepping = true;
    resume.resume();
    task.stepping = false;
    stepping_ = outer;
    // The handle resumed may belong to an inner coroutine, so it is the root that tells whether
    // the routine is over.
    if (task.stopped || task.root.done()) finish(number);
}

void Scheduler::finish(std::uint32_t number) {
    Task& task = tasks_[number];
    const Routine::Handle root = std::exchange(task.root, {});
    const Ref<Component> host(static_cast<Component*>(task.host.object()));
    // From here on, old handles and entries still waiting for this routine count as ended, even
    // when the number is used again.
    ++task.generation;
    task.stopped = false;
    free_.push_back(number);
    leave(task, host);
    if (root.done() && root.promise().error)
        World::guarded(host, "routine", [&] { std::rethrow_exception(root.promise().error); });
    // Comes last, since the error lives in the promise inside the coroutine's frame.
    root.destroy();
}

void Scheduler::stopTask(std::uint32_t number) {
    // A routine that is running goes on to its next wait and ends there.
    Task& task = tasks_[number];
    task.stopped = true;
    if (!task.stepping) finish(number);
}

void Scheduler::stop(RoutineHandle routine) {
    if (isRunning(routine)) stopTask(routine.task_);
}

void Scheduler::stopAllOf(const Component& host) {
    for (std::uint32_t number = host.routines_; number;) {
        // Read beforehand, because stopping may free the number for another routine.
        const std::uint32_t before = tasks_[number].before;
        if (!tasks_[number].stopped) stopTask(number);
        number = before;
    }
}

void Scheduler::wait(detail::Wait::Until until, double seconds, std::coroutine_handle<> waiting) {
    using enum detail::Wait::Until;
    // Counted from when the step was due: one due at 1.00 that runs at 1.01 and waits 0.5 is due
    // at 1.50, not 1.51. Waits for a frame have 0 here.
    const double due = until == time ? dueIn(seconds) : 0;
    std::vector<Waiting>& list = until == time ? markFor(due) : until == nextFrame ? forFrame_ : forEndOfFrame_;
    list.emplace_back(due, Time::frame + 1, ++tickets_, waiting, stepping_, tasks_[stepping_].generation);
}

std::vector<Scheduler::Waiting>& Scheduler::markFor(double due) {
    constexpr double kLatest = 1e12;  // also for a time that is no number
    // A time already past goes to the present mark, which the hand still visits; otherwise it
    // would lie there for a round. At 32 marks a second, 10.0 is mark 320 and stands at 320 % 256
    // = 64, as does 18.0 one round later.
    const double time = due < kLatest ? std::max(due, Time::now) : kLatest;
    return dial_[std::size_t(time * kMarksPerSecond) % kMarks];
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
    const double due = dueIn(seconds);
    // The null handle marks the entry as a timer.
    markFor(due).emplace_back(due, Time::frame + 1, ++tickets_, nullptr, number, 0u);
}

void Scheduler::cancelLater(Component& host, Name method) {
    if (!host.timers_) return;
    const AnyRef wanted(&host);
    for (Timer& each : timers_)
        if (each.host.id() == wanted.id() && each.method == method) each.host = {}, --host.timers_;
}

void Scheduler::callTimer(std::uint32_t number) {
    // Moved out before the answer, which may ask for new timers and so reuse the slot or move the
    // whole list.
    const Timer timer = std::exchange(timers_[number], {});
    freeTimers_.push_back(number);
    auto* host = static_cast<Component*>(timer.host.object());
    if (!host) return;
    --host->timers_;
    host->answer(timer.method, timer.argument);
}

bool Scheduler::hasEnded(const Waiting& routine) const { return !isRunning({routine.task, routine.generation}); }

void Scheduler::resumeDue() {
    for (const Waiting& each : due_) {
        lateness = each.due > 0 ? std::max(Time::now - each.due, 0.0) : 0;  // 0: the routine only waited for a frame
        if (!each.resume)
            callTimer(each.task);
        else if (!hasEnded(each))
            step(each.task, each.resume);
    }
    lateness = 0;
    due_.clear();
}

void Scheduler::takeDue(std::vector<Waiting>& waiting) {
    std::size_t kept = 0;
    for (const Waiting& each : waiting) {
        // The frame check keeps a wait of 0 seconds from being resumed within the frame that asked
        // for it.
        if (each.due <= Time::now + kHair && each.frame <= Time::frame)
            due_.push_back(each);
        else
            waiting[kept++] = each;
    }
    waiting.resize(kept);
}

void Scheduler::dropEnded() {
    for (const Waiting& each : due_) fetchAhead(&hostOf(each));
    // Cancelled timers stay in, since callTimer has to free their numbers.
    std::erase_if(due_, [this](const Waiting& each) { return each.resume && hasEnded(each); });
}

const AnyRef& Scheduler::hostOf(const Waiting& waiting) const {
    return waiting.resume ? tasks_[waiting.task].host : timers_[waiting.task].host;
}

void Scheduler::fetchHostsAhead() {
    for (const Waiting& each : due_) {
        hostOf(each).fetchAhead();
        fetchAhead(each.resume.address(), 2 * kCacheLine);
    }
    for (const Waiting& each : due_)
        if (const auto* host = static_cast<const Component*>(hostOf(each).object())) hosts_.add(host->object());
    hosts_.fetchAhead();
}

void Scheduler::runDue() {
    const auto last = std::int64_t((Time::now + kHair) * kMarksPerSecond);
    // Starts with the last frame's mark, which may hold entries due later within it: from 10.0 to
    // 10.05 marks 320 and 321 are looked at. After a very long frame one full round is enough.
    for (std::int64_t mark = std::max(hand_, last - kMarks + 1); mark <= last; ++mark)
        takeDue(dial_[std::size_t(mark % kMarks)]);
    hand_ = std::int64_t(Time::now * kMarksPerSecond);
    dropEnded();
    fetchHostsAhead();  // of those that have waited long: the others are still in the cache
    takeDue(forFrame_);
    // The marks and the frame list are collected one after another; the tickets restore the order
    // of asking.
    std::ranges::sort(due_, {}, &Waiting::ticket);
    resumeDue();
}

void Scheduler::runEndOfFrame() {
    // The list for the end of the frame is left empty by the swap, so a routine that waits for it
    // again is resumed at the next one, not in this loop.
    due_.swap(forEndOfFrame_);
    resumeDue();
}

}  // namespace engine
