/*
 * Counts time from the device's uptime and corrects it by an offset learned from a time server.
 * One query at a time runs on a detached thread; frameBegins or IsReady picks up its answer, and
 * frameBegins applies the new offset, so that the time does not jump within a frame. After a
 * failure the next server follows about two seconds later. Bootstrap must come first, since
 * checkCloudTime does nothing before it.
 */
#include "store/CloudTime.h"

#include <atomic>
#include <thread>

#include "config/EnvironmentController.h"
#include "engine/core/Random.h"
#include "engine/data/DeviceClock.h"
#include "engine/data/Preferences.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/extensions/MathfExtensions.h"
#include "store/TimeServer.h"

namespace game {

using namespace std::chrono_literals;

namespace {
constexpr const char* kDebugTimeFileName = "debugTimeOffset";
}

/// Shared with the thread that waits for the server, which may outlive the game.
struct CloudTime::Query {
    // Set last by the thread: whoever reads true here also sees the finished answer, without a
    // lock.
    std::atomic<bool> isDone = false;
    std::optional<Time> answer;  // the time at which the query began, by the server; to be read once it is done
};

void CloudTime::Bootstrap(const std::vector<std::string>& NTPServerList, const std::string&) {
    ZDebug::Log("[CloudTime] Starting CloudTime");
    CloudTime& clock = instance();
    clock.CloudTimeNTPServerList = NTPServerList;
    std::vector<std::string>& servers = clock.CloudTimeNTPServerList;
    std::erase(servers, "");
    // Shuffles the list, so that not every device turns to the same server first.
    for (int last = int(servers.size()) - 1; last > 0; --last)
        std::swap(servers[last], servers[Random::range(0, last + 1)]);
    // The offset saved by an earlier run serves until a server answers.
    clock.ntpTimeOffset = Seconds(preferences().getInt("ntpTimeOffset"));
    clock.timeWhenBooted.reset();
    // From 0 the next check counts down to -1, which starts a round at the end of the list.
    clock.tryCount = 0;
    clock.retryCooldown = 0ms;
    clock.hasBooted = true;
    clock.checkCloudTime();
}

CloudTime::Time CloudTime::UtcTime() {
    CloudTime& clock = instance();
    const bool isShifted = EnvironmentController::boolForKey("showQAPanel");
    return clock.countedTime() + clock.ntpTimeOffset + (isShifted ? clock.debugButtonOffset : 0s);
}

/// The device's time as if nobody had touched its clock since the first reading.
CloudTime::Time CloudTime::countedTime() {
    const DeviceClock& device = deviceClock();
    // Fixed at the first call. A clock at 12:00 after 2 hours of uptime gives 10:00; at 3 hours of
    // uptime the result is 13:00, whatever the device's clock says by then.
    if (!timeWhenBooted) timeWhenBooted = device.now() - device.uptime();
    return *timeWhenBooted + device.uptime();
}

bool CloudTime::IsReady() {
    CloudTime& clock = instance();
    // Comes first because a finished query that nobody has collected still blocks checkCloudTime.
    clock.collectAnswer();
    if (!clock.timeIsReady) clock.checkCloudTime();
    return clock.timeIsReady;
}

// A query that is already under way is not replaced; its answer then counts for this request.
void CloudTime::resetCloudTime() {
    timeIsReady = false;
    checkCloudTime();
}

void CloudTime::frameBegins() {
    collectAnswer();
    // Emptied before the call, so that each offset is applied and announced only once.
    if (newOffset) SetNewNTPTime(*std::exchange(newOffset, std::nullopt));
    if (!shouldRetry || retryCooldown >= deviceClock().uptime()) return;
    shouldRetry = false;
    checkCloudTime();
}

void CloudTime::SetNewNTPTime(Seconds offset) {
    ZDebug::Log("[CloudTime] new time offset: ", offset.count());
    ntpTimeOffset = offset;
    preferences().setInt("ntpTimeOffset", int(offset.count()));
    (*CloudTimeHasUpdatedDelegate)();
}

void CloudTime::checkCloudTime() {
    if (!hasBooted || query || timeIsReady) return;
    if (retryCooldown > deviceClock().uptime()) {
        shouldRetry = true;
        return;
    }
    // With three servers a round asks places 3, 2 and 1, one for each failure, and ends when the
    // count reaches 0.
    --tryCount;
    if (tryCount == 0) {  // every server was asked: the device's own time must do, as wrong as it last was known to be
        timeIsReady = true;
        return;
    }
    if (tryCount < 0) tryCount = int(CloudTimeNTPServerList.size());
    UpdateNetworkTimeOffset();
}

void CloudTime::UpdateNetworkTimeOffset() {
    // Taken without ntpTimeOffset, so a new offset replaces the old one and is not added to it.
    cachedTime = countedTime();
    if (CloudTimeNTPServerList.empty()) return checkTimeDidSucceed(cachedTime);
    query = std::make_shared<Query>();
    // The thread holds its own share of the query and its own copy of the name, and touches
    // nothing of the clock itself.
    std::thread([query = query, server = CloudTimeNTPServerList[size_t(tryCount) - 1]] {
        const auto begun = std::chrono::steady_clock::now();
        if (const auto time = askTimeServer(server, 5s))
            query->answer =
                *time - std::chrono::duration_cast<Time::duration>(std::chrono::steady_clock::now() - begun);
        query->isDone = true;
    }).detach();
}

void CloudTime::collectAnswer() {
    if (!query || !query->isDone) return;
    // Letting go of the query here allows the next one to start.
    const auto finished = std::exchange(query, nullptr);
    finished->answer ? checkTimeDidSucceed(*finished->answer) : checkTimeDidFail();
}

void CloudTime::checkTimeDidSucceed(Time networkTime) {
    timeIsReady = true;
    // Both times belong to the start of the query. Counted 12:00:00, and an answer of 12:05:03
    // that took 3 seconds, make 12:05:00 and an offset of 300.
    newOffset = std::chrono::duration_cast<Seconds>(networkTime - cachedTime);
}

void CloudTime::checkTimeDidFail() {
    retryCooldown = deviceClock().uptime() + 2s;
    shouldRetry = true;
}

// --- The testers' offset

void CloudTime::incrementDebugTime(int secondsToIncrement) {
    instance().debugButtonOffset += Seconds(secondsToIncrement);
    saveDebugTime();
}

void CloudTime::resetDebugTime() {
    instance().debugButtonOffset = 0s;
    saveDebugTime();
}

void CloudTime::saveDebugTime() {
    SystemHelper::saveStringToFile(std::to_string(instance().debugButtonOffset.count()),
                                   SystemHelper::documentFilePath(kDebugTimeFileName));
}

void CloudTime::loadDebugTime() {
    const auto text = SystemHelper::stringWithContentsOfFile(SystemHelper::documentFilePath(kDebugTimeFileName));
    instance().debugButtonOffset = Seconds(MathfExtensions::parseLong(text.value_or("")));
    ZDebug::Log("[CloudTime] Set debugOffset to: ", instance().debugButtonOffset.count());
}

std::string CloudTime::getOffsetTimeString() {
    // Division cuts towards zero: -100000 seconds are -27 hours, shown as "-001 Days, -03 Hours".
    // Between -23 and -1 hours only the hours carry the sign.
    const int64_t hours = instance().debugButtonOffset / 1h;
    char text[64];
    std::snprintf(text, sizeof text, "%s%03d Days, %s%02d Hours", hours <= -24 ? "-" : "", int(std::abs(hours / 24)),
                  hours % 24 < 0 ? "-" : "", int(std::abs(hours % 24)));
    return text;
}

}  // namespace game
