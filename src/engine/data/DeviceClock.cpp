#include "engine/data/DeviceClock.h"

#include <time.h>

namespace engine {

DeviceClock::Time DeviceClock::now() const { return stopped_ ? stopped_->now : std::chrono::system_clock::now(); }

std::chrono::milliseconds DeviceClock::uptime() const {
    if (stopped_) return std::chrono::duration_cast<std::chrono::milliseconds>(stopped_->uptime);
    timespec time;
    clock_gettime(CLOCK_BOOTTIME, &time);
    return std::chrono::milliseconds(time.tv_sec * 1000LL + time.tv_nsec / 1000000);
}

void DeviceClock::stop(Time now, Span uptime) { stopped_ = {now, uptime}; }

void DeviceClock::advance(Span span) {
    stopped_.value().now += span;
    stopped_->uptime += span;
}

void DeviceClock::changeTimeOfDay(Time now) { stopped_.value().now = now; }

}  // namespace engine
