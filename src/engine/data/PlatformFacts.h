#pragma once
#include <filesystem>
#include <string>

#include "engine/data/Enum.h"

namespace engine {

ENUM(Platform, linux, windows, macos, ios, tvos, android, web);
ENUM(Network, none, mobile, local);

/// What is known of the device, its screen and the store the program came from. All are values that a run (--set
/// KEY=VALUE, with the names below) or a test may change; the code holds no compile-time switch for them. Untouched
/// they describe a plain desktop without a network, the same one everywhere.
struct PlatformFacts {
    Platform platform = Platform::linux;
    std::string store = "itchio";  // or "ios", "google", "amazon", "steam"
    bool television = false;
    bool editor = false;  // this run counts as the place where the game is made, not as a player's device

    int screenWidth = 1280;  // pixels, at the start; from then on Screen knows them
    int screenHeight = 720;
    float dpi = 96;
    int safeLeft = 0;  // pixels that a notch or rounded corners take
    int safeTop = 0;
    int safeRight = 0;
    int safeBottom = 0;

    std::string deviceId = "n/a";  // the same at every start, different for every program on the device
    std::string deviceModel = "Desktop";
    std::string deviceName = "desktop";
    std::string operatingSystem = "Linux";
    std::string graphicsName = "none";
    std::string language = "English";  // English names; Chinese comes as ChineseSimplified or ChineseTraditional
    int processorCount = 1;
    int processorFrequency = 1000;  // MHz
    int memory = 4096;              // MB
    float batteryLevel = 1;         // 0 to 1, at the start
    bool charging = false;

    // These change while the game runs.
    int freeDisk = 4096;  // MB, where the game keeps its data
    Network network = Network::none;

    /// A phone or a tablet.
    bool isMobile() const { return platform == Platform::ios || platform == Platform::android; }

    /// The device this runs on.
    static PlatformFacts ofThisDevice();
    void refresh(const std::filesystem::path& dataFolder);

    /// False if no fact has this name. A value that does not fit is an error that says why.
    bool set(const std::string& name, const std::string& value);
};

/// The running game's own.
PlatformFacts& platformFacts();

}  // namespace engine
