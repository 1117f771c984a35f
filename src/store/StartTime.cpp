#include "store/StartTime.h"

#include "store/CloudTime.h"
#include "store/EconomyController.h"
#include "store/TimeText.h"

namespace game {

std::string startTimeForKey(std::string_view key) {
    const std::string text = EconomyController::playerStringForKey(key), now = timeText(CloudTime::LocalNow());
    const auto start = parseLocalTime(text);
    if (!start || *start <= CloudTime::LocalNow()) return text;
    if (CloudTime::IsReady()) EconomyController::setPlayerStringForKey(key, now);
    return now;
}

}  // namespace game
