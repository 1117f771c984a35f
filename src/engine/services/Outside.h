#pragma once
#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/World.h"
#include "engine/data/DeviceClock.h"
#include "engine/data/MainThread.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/net/Browser.h"
#include "engine/net/WebRequests.h"
#include "engine/services/Adverts.h"
#include "engine/services/Analytics.h"
#include "engine/services/Android.h"
#include "engine/services/Attribution.h"
#include "engine/services/Clipboard.h"
#include "engine/services/GamesService.h"
#include "engine/services/RemoteSettings.h"
#include "engine/services/Sharing.h"

namespace engine {

/// All that a running game has outside itself; `preferences()`, `webRequests()` and the like are its parts.
/// It begins as a plain device, alike everywhere: no network, a clock that passes with the frames, an empty data folder
/// that goes with the game. So tests and runs without a player touch nothing that is real.
class Outside : public System {
public:
    static Outside& current() { return World::current().get<Outside>(); }
    Outside() { webRequests.offline = true; }
    ~Outside() override { mainThread.close(); }

    /// The real device, its network and its browser.
    void useThisDevice();
    /// Where the game keeps its data; made if need be. To be said before anything is kept.
    void keepDataIn(std::filesystem::path folder);
    /// For this run only: a fact of the device if there is one of this name, else a setting of the game.
    /// Throws with a reason when a fact does not take the value.
    void set(const std::string& key, const std::string& value);
    const std::vector<std::pair<std::string, std::string>>& gameSettings() const { return gameSettings_; }

    const std::filesystem::path& dataFolder();
    Preferences& preferences();
    RemoteSettings& remoteSettings();
    DeviceClock clock;
    PlatformFacts facts;
    MainThread mainThread;
    WebRequests webRequests;
    std::unique_ptr<Browser> browser = std::make_unique<Browser>();
    std::unique_ptr<Clipboard> clipboard = std::make_unique<Clipboard>();
    std::unique_ptr<Adverts> adverts = std::make_unique<Adverts>();
    std::map<std::string, std::unique_ptr<Analytics>> analytics;
    std::unique_ptr<Android> android = std::make_unique<Android>();
    std::unique_ptr<Attribution> attribution = std::make_unique<Attribution>();
    std::unique_ptr<GamesService> gamesService = std::make_unique<GamesService>();
    std::unique_ptr<Sharing> sharing = std::make_unique<Sharing>();

    void frameBegins() override;

private:
    void refreshFacts();

    std::optional<TemporaryFolder> temporaryFolder_;
    std::filesystem::path dataFolder_;
    std::optional<Preferences> preferences_;
    std::optional<RemoteSettings> remoteSettings_;
    std::vector<std::pair<std::string, std::string>> setFacts_, gameSettings_;
    double factsAreGoodUntil_ = 0;
};

}  // namespace engine
