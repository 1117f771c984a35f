#pragma once
#include <chrono>
#include <functional>
#include <thread>

/// Other threads and programs take real time. Whether it comes true within a time that only a fault can use up.
[[nodiscard]] inline bool eventually(const std::function<bool()>& isSo) {
    using namespace std::chrono;
    for (const auto end = steady_clock::now() + 60s; steady_clock::now() < end; std::this_thread::sleep_for(1ms))
        if (isSo()) return true;
    return false;
}
