#pragma once
#include <cstdint>
#include <type_traits>
#include <utility>

namespace engine {

namespace detail {
extern std::uint32_t currentRun;  // a new number for each World
}

/// A static variable that starts afresh with each run of the program, where a test makes many runs in one process:
/// `static PerRun<int> launches;`
template <class T>
class PerRun {
public:
    constexpr PerRun() = default;
    constexpr explicit PerRun(T initial) : initial_(std::move(initial)) {}

    T& get() {
        if (run_ != detail::currentRun) {
            run_ = detail::currentRun;
            if constexpr (std::is_copy_assignable_v<T>)
                value_ = initial_;
            else
                value_ = T{};
        }
        return value_;
    }
    T& operator*() { return get(); }
    T* operator->() { return &get(); }
    PerRun& operator=(T value) {
        get() = std::move(value);
        return *this;
    }

private:
    T initial_{}, value_{};
    std::uint32_t run_ = ~0u;  // none yet
};

}  // namespace engine
