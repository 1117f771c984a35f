#pragma once
#include <chrono>

namespace engine {

/// Keeps frames from coming faster than they can be shown.
class FrameClock {
public:
    using Moment = std::chrono::steady_clock::time_point;

    /// Frames a second; 0 is as many as there come. `target` is what the game wants, 0 if it does not care.
    /// `displayWaits` where the driver says that it shows a frame only with the next refresh.
    static double pace(int target, int refreshRate, int verticalSync, bool processorDraws, bool displayWaits);
    /// Until when a frame that is finished now has to wait at that pace.
    Moment wait(Moment now, double pace);

private:
    Moment next_;
};

}  // namespace engine
