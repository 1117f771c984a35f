/*
 * Holds the running game's services and moves them on once a frame. The free functions look up the
 * current world's `Outside` at each call. Data folder, preferences and remote settings are made on
 * first use, so the folder should be chosen before them.
 */
#include "engine/services/Outside.h"

#include "engine/data/DataFolder.h"

namespace engine {

void Outside::useThisDevice() {
    clock.start();
    webRequests.offline = false;
    browser = std::make_unique<DesktopBrowser>();
    clipboard = std::make_unique<DesktopClipboard>();
    sharing = std::make_unique<DesktopSharing>();
    // This replaces all facts, so the refresh after it is also what puts those from `set` back.
    facts = PlatformFacts::ofThisDevice();
    refreshFacts();
}

void Outside::keepDataIn(std::filesystem::path folder) {
    std::error_code ignored;  // who cannot save can still play
    std::filesystem::create_directories(folder, ignored);
    dataFolder_ = std::move(folder);
    // Both were opened in the former folder. Dropping them makes the next call open them in the
    // new one, and references handed out earlier become invalid.
    preferences_.reset();
    remoteSettings_.reset();
}

// A date goes to the clock and into neither list. If `facts.set` throws, nothing is remembered.
void Outside::set(const std::string& key, const std::string& value) {
    if (key == "date") return clock.setDate(value);
    (facts.set(key, value) ? setFacts_ : gameSettings_).emplace_back(key, value);
}

const std::filesystem::path& Outside::dataFolder() {
    // Without a chosen folder, a temporary one is made on first need and lives as long as this
    // object.
    if (dataFolder_.empty()) dataFolder_ = temporaryFolder_.emplace().path;
    return dataFolder_;
}

Preferences& Outside::preferences() {
    if (!preferences_) preferences_.emplace(dataFolder() / ".preferences");
    return *preferences_;
}

RemoteSettings& Outside::remoteSettings() {
    if (!remoteSettings_) remoteSettings_.emplace(dataFolder() / ".remote-settings");
    return *remoteSettings_;
}

void Outside::frameBegins() {
    if (!clock.isStarted())
        clock.advance(std::chrono::round<DeviceClock::Span>(std::chrono::duration<double>(Time::realDelta)));
    else if (Time::real >= factsAreGoodUntil_)
        refreshFacts();
    // Requests move on before the settings, which look for a finished answer. The main thread runs
    // last, so calls queued by these updates need not wait for the next frame.
    webRequests.update();
    if (remoteSettings_) remoteSettings_->update();
    mainThread.run();
}

/// Once a second: the game asks for facts at any time, and some of them mean reading files.
void Outside::refreshFacts() {
    factsAreGoodUntil_ = Time::real + 1;
    facts.refresh(dataFolder());
    // Set facts are applied again after each refresh, so that the device's own values do not win
    // over them.
    for (const auto& [name, value] : setFacts_) facts.set(name, value);
}

const std::filesystem::path& dataFolder() { return Outside::current().dataFolder(); }
DeviceClock& deviceClock() { return Outside::current().clock; }
PlatformFacts& platformFacts() { return Outside::current().facts; }
Preferences& preferences() { return Outside::current().preferences(); }
MainThread& mainThread() { return Outside::current().mainThread; }
WebRequests& webRequests() { return Outside::current().webRequests; }
RemoteSettings& remoteSettings() { return Outside::current().remoteSettings(); }
Browser& browser() { return *Outside::current().browser; }
Clipboard& clipboard() { return *Outside::current().clipboard; }
Adverts& adverts() { return *Outside::current().adverts; }
Android& android() { return *Outside::current().android; }
Attribution& attribution() { return *Outside::current().attribution; }
GamesService& gamesService() { return *Outside::current().gamesService; }
Sharing& sharing() { return *Outside::current().sharing; }

Analytics& analytics(const std::string& name) {
    // An unknown name gets a null entry here, which is filled at once with a plain service.
    std::unique_ptr<Analytics>& service = Outside::current().analytics[name];
    if (!service) service = std::make_unique<Analytics>();
    return *service;
}

}  // namespace engine
