#pragma once
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"

namespace engine {

/// A static variable that thousands read in every frame: its value is worked out at the first question of the frame.
template <class T, T (*workOut)()>
class PerFrame {
public:
    const T& get() {
        if (frame_ != Time::frame || run_ != detail::currentRun) [[unlikely]]
            renew();
        return value_;
    }
    /// For code that changes what the value depends on.
    void forget() { frame_ = -1; }

private:
    [[gnu::noinline]] void renew() {
        value_ = workOut();
        frame_ = Time::frame;
        run_ = detail::currentRun;
    }

    T value_{};
    std::int64_t frame_ = -1;
    std::uint32_t run_ = 0;
};

}  // namespace engine
