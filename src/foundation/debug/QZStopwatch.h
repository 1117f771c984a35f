#pragma once
#include <chrono>
#include <cstdint>
#include <string>

namespace Tessera {

/// Measures real time between marks and writes it to the console.
class QZStopwatch {
public:
    explicit QZStopwatch(bool autoStart) {
        if (autoStart) Start();
    }
    void Start();
    void Stop();
    void Reset();

    /// In milliseconds.
    std::int64_t ElapsedSinceLastCheck();
    void Mark(const std::string& identifier = "");

private:
    using Clock = std::chrono::steady_clock;

    Clock::duration measured() const { return running ? passed + (Clock::now() - started) : passed; }

    bool running = false;
    Clock::time_point started;
    Clock::duration passed{};  // before it was started last
    std::int64_t lastElapsedMilliseconds = 0;
};

}  // namespace Tessera
