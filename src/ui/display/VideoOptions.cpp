#include "ui/display/VideoOptions.h"

#include <algorithm>

#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Screen.h"

namespace game {

COMPONENT(VideoOptions) {}

void VideoOptions::BootApplyVideoPrefs() {
    const Platform platform = platformFacts().platform;
    if (platform != Platform::linux && platform != Platform::windows && platform != Platform::macos) return;
    constexpr int antialiasingValues[] = {0, 2, 4, 8};
    if (preferences().has("Antialiasing"))
        Screen::setAntialiasing(antialiasingValues[std::clamp(preferences().getInt("Antialiasing"), 0, 3)]);
    if (preferences().has("vSync")) Screen::setVerticalSync(preferences().getInt("vSync") == 1 ? 1 : 0);
}

}  // namespace game
