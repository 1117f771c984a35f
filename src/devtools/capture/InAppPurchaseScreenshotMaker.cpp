/*
 * Saves screen captures under one "screenshots" folder and can clear the part of it that inAppDir
 * names. setupAutoScreenshots() belongs before a series, as it deletes what that part holds.
 */
#include "devtools/capture/InAppPurchaseScreenshotMaker.h"

#include <filesystem>

#include "engine/draw/Screen.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"

namespace game {

void InAppPurchaseScreenshotMaker::setupAutoScreenshots() const {
    const std::string folder = SystemHelper::documentFilePath("screenshots/");
    std::filesystem::create_directories(folder);
    // Only this subfolder goes; screenshot() creates it again when it is next needed.
    std::filesystem::remove_all(folder + inAppDir);
}

void InAppPurchaseScreenshotMaker::screenshot(const std::string& directory, const std::string& name) {
    const std::string folder = SystemHelper::documentFilePath("screenshots/") + directory + "/";
    std::filesystem::create_directories(folder);
    ZDebug::Log("SCREENSHOT! ", folder, name, ".png");
    using engine::Screen;
    Screen::capture(folder + name + "_" + std::to_string(Screen::width()) + "_" + std::to_string(Screen::height()) +
                    ".png");
}

}  // namespace game
