#include "engine/data/DeviceClock.h"

#include <time.h>

namespace engine {

std::chrono::milliseconds DeviceClock::uptime() const {
    if (!started_) return std::chrono::duration_cast<std::chrono::milliseconds>(uptime_);
    timespec time;
    clock_gettime(CLOCK_BOOTTIME, &time);
    return std::chrono::milliseconds(time.tv_sec * 1000LL + time.tv_nsec / 1000000);
}

}  // namespace engine
