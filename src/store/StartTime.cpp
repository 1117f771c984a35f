#include "store/StartTime.h"

#include <algorithm>

#include "engine/data/Preferences.h"
#include "store/CloudTime.h"
#include "store/EconomyController.h"
#include "store/TimeText.h"

namespace game {

const StartTimeStore kPlayerStore{[](std::string_view key) { return EconomyController::playerStringForKey(key); },
                                  EconomyController::setPlayerStringForKey};
const StartTimeStore kPreferences{
    [](std::string_view key) { return preferences().getText(key); },
    [](std::string_view key, std::string_view text) { preferences().setText(key, std::string(text)); }};

namespace {

std::string utcKey(std::string_view key) { return std::string(key) + " utc"; }
/// What stands in front of the UTC.
std::string belongingTo(const std::string& localText) { return localText + " = "; }
/// What a clock on the wall of Greenwich shows in winter.
LocalTime utcClock(CloudTime::Time time) {
    return LocalTime(std::chrono::floor<std::chrono::seconds>(time.time_since_epoch()));
}

}  // namespace

void storeStartTime(std::string_view key, const StartTimeStore& store) {
    const CloudTime::Time now = CloudTime::UtcTime();
    const std::string text = timeText(toLocalTime(now));
    store.write(key, text);
    store.write(utcKey(key), belongingTo(text) + timeText(utcClock(now)));
}

std::string startTimeForKey(std::string_view key, const StartTimeStore& store) {
    const CloudTime::Time time = CloudTime::UtcTime();
    const LocalTime now = toLocalTime(time);
    const std::string text = store.read(key), utcText = store.read(utcKey(key));
    if (utcText.starts_with(belongingTo(text))) {
        const auto start = parseLocalTime(utcText.substr(belongingTo(text).size()));
        const auto passed = start ? utcClock(time) - *start : std::chrono::seconds::min();
        // A clock that is set right by itself may go back a little. One that goes back by hours was set by hand,
        // perhaps together with its zone, so that the one on the wall goes on as before.
        if (passed > std::chrono::minutes(-5)) return timeText(now - std::max(passed, std::chrono::seconds(0)));
    }
    const auto start = parseLocalTime(text);
    if (!start || *start <= now) return text;
    if (CloudTime::IsReady()) utcText.empty() ? store.write(key, timeText(now)) : storeStartTime(key, store);
    return timeText(now);
}

}  // namespace game
