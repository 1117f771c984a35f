#pragma once
#include <coroutine>
#include <cstddef>
#include <cstdint>
#include <exception>
#include <utility>

#include "engine/core/Blocks.h"

namespace engine {

/// A function that goes on over many frames. It ends for good with the object that runs it:
///
///     Routine Turret::fire() {
///         for (;;) {
///             co_await seconds(interval);
///             shoot();
///         }
///     }
///     void Turret::start() { run(fire()); }
///
/// Take parameters by value: the caller's variables are gone after the first wait.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    struct promise_type {
        std::coroutine_handle<> continuation = std::noop_coroutine();
        std::exception_ptr error;

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        struct Ending {
            bool await_ready() noexcept { return false; }
            std::coroutine_handle<> await_suspend(Handle ended) noexcept { return ended.promise().continuation; }
            void await_resume() noexcept {}
        };
        Ending final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { error = std::current_exception(); }

        // Routines come and go all the time: their frames are used again.
        static void* operator new(std::size_t size) { return blocks::take(size); }
        static void operator delete(void* frame, std::size_t size) { blocks::giveBack(frame, size); }
    };

    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle_, other.handle_);
        return *this;
    }
    ~Routine() {
        if (handle_) handle_.destroy();
    }

    /// `co_await another()` runs it to its end as a part of this one.
    struct Part {
        Handle handle;
        bool await_ready() const { return !handle || handle.done(); }
        std::coroutine_handle<> await_suspend(std::coroutine_handle<> outer) {
            handle.promise().continuation = outer;
            return handle;
        }
        void await_resume() const {
            if (handle && handle.promise().error) std::rethrow_exception(handle.promise().error);
        }
    };
    Part operator co_await() const { return {handle_}; }

private:
    friend class Scheduler;
    explicit Routine(Handle handle) : handle_(handle) {}
    Handle handle_;
};

/// Names a running routine, so that it can be stopped. One that has ended is none.
class RoutineHandle {
public:
    RoutineHandle() = default;
    bool isRunning() const;
    explicit operator bool() const { return isRunning(); }

private:
    friend class Scheduler;
    RoutineHandle(std::uint32_t task, std::uint32_t generation) : task_(task), generation_(generation) {}
    std::uint32_t task_ = 0, generation_ = 0;
};

namespace detail {
struct Wait {
    enum class Until { nextFrame, time, endOfFrame } until;
    double seconds = 0;
    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<> waiting) const;
    void await_resume() const {}
};
}  // namespace detail

inline detail::Wait nextFrame() { return {detail::Wait::Until::nextFrame}; }
/// Scaled game time; at least one frame.
inline detail::Wait seconds(double time) { return {detail::Wait::Until::time, time}; }
/// After everything of this frame has been drawn.
inline detail::Wait endOfFrame() { return {detail::Wait::Until::endOfFrame}; }

}  // namespace engine
