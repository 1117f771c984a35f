#pragma once
#include <chrono>
#include <string>

namespace engine {

/// The device's two clocks: the time of day (UTC), which the player can change, and the time since the device was
/// started, which goes on while it sleeps and which nobody can change. Until they are started, they show the same time
/// in every run and pass with its frames.
class DeviceClock {
public:
    using Time = std::chrono::system_clock::time_point;
    using Span = std::chrono::system_clock::duration;

    Time now() const { return started_ ? std::chrono::system_clock::now() + ahead_ : now_; }
    std::chrono::milliseconds uptime() const;

    /// From here on both clocks pass as those of the real device do.
    void start() { started_ = true; }
    bool isStarted() const { return started_; }

    // Until `start` the frames of the run move both clocks.
    void advance(Span span) { now_ += span, uptime_ += span; }
    /// What a player does in the device's settings.
    void changeTimeOfDay(Time now) { now_ = now; }
    /// Noon of a day such as "2027-03-05"; the fact `date` of a run. Throws for any other text.
    void setDate(const std::string& text);

private:
    bool started_ = false;
    Time now_ = std::chrono::sys_days(std::chrono::year(2027) / 1 / 15) + std::chrono::hours(12);
    Span uptime_ = std::chrono::hours(1);
    Span ahead_{};  // of the real device, since a date was set
};

/// The running game's own.
DeviceClock& deviceClock();

}  // namespace engine
