#pragma once
#include <string>

namespace game {

/// Takes pictures of the screen for the pages of the stores.
class InAppPurchaseScreenshotMaker {
public:
    /// To "screenshots/<directory>/<name>_<width>_<height>.png" in the folder of the game.
    static void screenshot(const std::string& directory, const std::string& name);
    static void staticScreenshot(const std::string& directory, const std::string& name) { screenshot(directory, name); }

    std::string inAppDir = "inAppScreens";  // for the things in the carousels
    /// Throws away the pictures of the last time.
    void setupAutoScreenshots() const;
};

}  // namespace game
