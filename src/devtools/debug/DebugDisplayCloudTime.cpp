/*
 * Writes the cloud time into a label on each update, in local time once the clock is ready.
 */
#include "devtools/debug/DebugDisplayCloudTime.h"

#include "store/CloudTime.h"
#include "store/TimeText.h"

namespace game {

COMPONENT(DebugDisplayCloudTime) { FIELD(cloudTimeDisplay); }

void DebugDisplayCloudTime::update() {
    const bool isReady = CloudTime::IsReady();
    const CloudTime::Time now = CloudTime::UtcTime();
    // Relabels the UTC value as local time without shifting it, cut to whole seconds.
    const LocalTime unconverted{std::chrono::floor<std::chrono::seconds>(now.time_since_epoch())};
    cloudTimeDisplay->text =
        formattedTime(isReady ? toLocalTime(now) : unconverted, "%A, %d %B %Y %H:%M") + (isReady ? "" : "offline");
}

}  // namespace game
