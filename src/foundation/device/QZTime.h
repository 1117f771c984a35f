#pragma once
#include <chrono>
#include <optional>

namespace Tessera {

/// Real seconds since it was first asked, whatever the game's time does. Any thread may ask.
class QZTime {
public:
    static QZTime& instance() {
        static QZTime time;
        return time;
    }
    static float SecondsSinceStart() { return instance().GetElapsedSeconds(); }

    float GetElapsedSeconds() const {
        return started ? std::chrono::duration<float>(std::chrono::steady_clock::now() - *started).count() : 0;
    }
    /// Stops the clock at zero for good.
    void Reset() { started.reset(); }

private:
    std::optional<std::chrono::steady_clock::time_point> started = std::chrono::steady_clock::now();
};

}  // namespace Tessera
