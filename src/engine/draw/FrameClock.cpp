#include "engine/draw/FrameClock.h"

#include <algorithm>

namespace engine {

double FrameClock::pace(int target, int refreshRate, int verticalSync, bool processorDraws, bool displayWaits) {
    if (verticalSync == 0) return target;
    const double shown = double(refreshRate) / verticalSync;
    // Who wants less than a smooth picture has a reason, and a machine without a card has enough to do. All others get
    // each refresh: 60 pictures on a display of 75 would not last equally long.
    constexpr int kSmooth = 60;
    if (target && target <= shown && (target < kSmooth || processorDraws)) return target;
    // The display keeps the pace, and better than the whole number that is known of it, so the clock must not be the
    // slower one. It is there for drivers that promise to wait and do not.
    return displayWaits ? shown * 1.05 : shown;
}

FrameClock::Moment FrameClock::wait(Moment now, double pace) {
    if (pace <= 0) return now;
    const Moment end = std::max(next_, now);
    const auto period = std::chrono::duration_cast<Moment::duration>(std::chrono::duration<double>(1 / pace));
    next_ = std::max(next_ + period, end);
    return end;
}

}  // namespace engine
