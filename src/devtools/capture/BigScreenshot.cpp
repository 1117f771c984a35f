/*
 * Waits for the release of the key, changes the antialiasing, hides the interface if asked to and
 * has the screen captured into a file whose name carries the multiplier and the local time.
 * resetAA() undoes both changes half a second later. Until then oldAA holds the setting to go back
 * to.
 */
#include "devtools/capture/BigScreenshot.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <string_view>

#include "config/EnvironmentController.h"
#include "engine/core/Log.h"
#include "engine/data/DeviceClock.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "store/TimeText.h"

namespace game {

COMPONENT(BigScreenshot) {
    FIELD(rezMultiplier);
    FIELD(hideUI);
    FIELD(uiCanvas);
    FIELD(screenshotName);
    FIELD(setting);
}

namespace {

/// Desktops call it by a name in the player's language, which they write down: XDG_DESKTOP_DIR="$HOME/Schreibtisch".
std::filesystem::path desktopFolder() {
    if (const char* desktop = std::getenv("XDG_DESKTOP_DIR")) return desktop;
    const char* home = std::getenv("HOME");
    const std::filesystem::path homeFolder = home ? home : ".";
    const char* config = std::getenv("XDG_CONFIG_HOME");
    std::ifstream names((config ? config : homeFolder / ".config") / "user-dirs.dirs");
    constexpr std::string_view kEntry = "XDG_DESKTOP_DIR=\"", kHome = "$HOME/";
    std::filesystem::path folder = homeFolder / "Desktop";
    // A file that cannot be opened ends the loop at once and leaves "Desktop" under the home
    // folder. There is no early exit, so the last entry counts if there are several.
    for (std::string line; std::getline(names, line);) {
        if (!line.starts_with(kEntry)) continue;
        // The name lies between the quotes: in the example above the entry takes 17 characters and
        // the closing quote is at 35, which leaves the 18 of $HOME/Schreibtisch.
        const std::string name = line.substr(kEntry.size(), line.rfind('"') - kEntry.size());
        folder = name.starts_with(kHome) ? homeFolder / name.substr(kHome.size()) : std::filesystem::path(name);
    }
    return folder;
}

}  // namespace

void BigScreenshot::update() {
    if (!Input::key(Key::Equals).wasReleased) return;
    if (!setting.empty() && !EnvironmentController::boolForKey(setting)) return;
    // Noted only if empty: a second press within the half second would otherwise take the changed
    // value for the one to restore.
    if (!oldAA) oldAA = Screen::antialiasing();
    aa = MathfExtensions::MapInt(rezMultiplier, 1, 16, 2, 8);
    ZDebug::LogPurple("aa = :", aa);
    Screen::setAntialiasing(aa);
    if (hideUI) uiCanvas->alpha = 0;
    const std::string time = formattedTime(toLocalTime(deviceClock().now()), "%m-%d-%H-%M-%S");
    const auto file = desktopFolder() / (screenshotName + "_" + std::to_string(rezMultiplier) + "x_" + time + ".png");
    Screen::capture(file, rezMultiplier);
    log::info("The picture goes to " + file.string());
    AnimationHelper::playAfterDelay(this, 0.5f, [this] { resetAA(); });
}

void BigScreenshot::resetAA() {
    if (oldAA) Screen::setAntialiasing(*std::exchange(oldAA, std::nullopt));
    if (uiCanvas) uiCanvas->alpha = 1;
}

}  // namespace game
