#pragma once
#include <chrono>
#include <optional>

namespace engine {

/// The device's two clocks: the time of day (UTC), which the player can change, and the time since the device was
/// started, which goes on while it sleeps and which nobody can change.
class DeviceClock {
public:
    using Time = std::chrono::system_clock::time_point;
    using Span = std::chrono::system_clock::duration;

    Time now() const;
    std::chrono::milliseconds uptime() const;

    /// From here on time passes only by `advance`: for tests, and for runs that have to come out alike.
    void stop(Time now, Span uptime = std::chrono::hours(1));
    bool stopped() const { return stopped_.has_value(); }
    void advance(Span span);
    /// What a player does in the device's settings. Only for a stopped clock.
    void changeTimeOfDay(Time now);

private:
    struct Stopped {
        Time now;
        Span uptime;
    };
    std::optional<Stopped> stopped_;
};

/// That of the running game.
DeviceClock& deviceClock();

}  // namespace engine
