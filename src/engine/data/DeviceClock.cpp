/*
 * Until the start both times stand in members; afterwards they come from the system, and a set
 * date lives on as a distance from its clock.
 */
#include "engine/data/DeviceClock.h"

#include <time.h>

#include <cstdio>
#include <stdexcept>

namespace engine {

std::chrono::milliseconds DeviceClock::uptime() const {
    if (!started_) return std::chrono::duration_cast<std::chrono::milliseconds>(uptime_);
    timespec time;
    // CLOCK_MONOTONIC would stand still while the device sleeps; this clock does not.
    clock_gettime(CLOCK_BOOTTIME, &time);
    return std::chrono::milliseconds(time.tv_sec * 1000LL + time.tv_nsec / 1000000);
}

void DeviceClock::setDate(const std::string& text) {
    int year = 0, end = 0;
    unsigned month = 0, day = 0;
    std::sscanf(text.c_str(), "%4d-%2u-%2u%n", &year, &month, &day, &end);
    const auto date = std::chrono::year(year) / std::chrono::month(month) / std::chrono::day(day);
    // `end` stays 0 unless all three numbers were read, and falls short of the size if anything
    // follows them.
    if (std::size_t(end) != text.size() || !date.ok() || year < 1970 || year > 2200)
        throw std::runtime_error("\"" + text + "\" is no date of the form 2027-03-05");
    now_ = std::chrono::sys_days(date) + std::chrono::hours(12);
    ahead_ = now_ - std::chrono::system_clock::now();
}

}  // namespace engine
