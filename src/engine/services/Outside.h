#pragma once
#include <filesystem>
#include <memory>

#include "engine/data/DeviceClock.h"
#include "engine/data/MainThread.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/net/Browser.h"
#include "engine/net/WebRequests.h"

namespace engine {

/// All that a running game has outside itself. As long as it lives, `preferences()`, `webRequests()` and the like are
/// its parts. The game has one and so has every test; the folder is made if need be.
class Outside {
public:
    explicit Outside(std::filesystem::path dataFolder);
    ~Outside();
    Outside(const Outside&) = delete;
    Outside& operator=(const Outside&) = delete;

    static Outside& current();

    /// At the start of a frame: finished web requests, then what other threads handed over.
    void update();

    const std::filesystem::path dataFolder;
    DeviceClock clock;
    PlatformFacts facts;
    Preferences preferences;
    MainThread mainThread;
    WebRequests webRequests;
    std::unique_ptr<Browser> browser = std::make_unique<Browser>();
};

}  // namespace engine
