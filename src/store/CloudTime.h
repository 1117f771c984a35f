#pragma once
#include <chrono>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/World.h"
#include "store/TimeText.h"

namespace game {

/// The clock that all waits go by. The player may change the device's clock as often as he likes: from the start of the
/// game on it counts on its own, and a time server tells how wrong it started. If none answers, the clock counts as
/// right.
class CloudTime : public System {
public:
    using Time = std::chrono::system_clock::time_point;
    using CloudTimeCallback = std::function<void()>;

    /// Without a server in the list the device's clock counts as right.
    static void Bootstrap(const std::vector<std::string>& NTPServerList, const std::string& FallbackHTTPEndpoint);
    static Time UtcTime();
    static LocalTime LocalNow() { return toLocalTime(UtcTime()); }
    /// Whether the time is confirmed, or nobody can. As long as it is not, asking sees to it that the servers are
    /// asked.
    static bool IsReady();
    static Time epoc() { return Time(); }

    /// For testers: moves the clock, in builds that show the QA panel.
    static void incrementDebugTime(int secondsToIncrement);
    static void resetDebugTime();
    static void saveDebugTime();
    static void loadDebugTime();
    /// "001 Days, 02 Hours"
    static std::string getOffsetTimeString();

    /// Asks the servers again.
    void resetCloudTime();
    /// Called whenever a server has set the clock right.
    static inline PerRun<CloudTimeCallback> CloudTimeHasUpdatedDelegate{[] {}};

    void frameBegins() override;

private:
    using Seconds = std::chrono::seconds;
    struct Query;

    static CloudTime& instance() { return World::current().get<CloudTime>(); }

    Time countedTime();
    void checkCloudTime();
    void UpdateNetworkTimeOffset();
    void collectAnswer();
    void checkTimeDidSucceed(Time networkTime);
    void checkTimeDidFail();
    void SetNewNTPTime(Seconds offset);

    std::vector<std::string> CloudTimeNTPServerList;
    std::shared_ptr<Query> query;      // the query that is under way
    Time cachedTime;                   // when it began
    std::optional<Seconds> newOffset;  // waits for the next frame
    Seconds ntpTimeOffset{0};
    Seconds debugButtonOffset{0};
    std::optional<Time> timeWhenBooted;          // of the device, by its own clock
    int tryCount = 0;                            // the place of the server asked last, from 1; 0 when the round is over
    std::chrono::milliseconds retryCooldown{0};  // by the device's uptime
    bool hasBooted = false, timeIsReady = false, shouldRetry = false;
};

}  // namespace game
