/*
 * Keeps a cache of strings in step with one saved game in the cloud, through a cycle of open,
 * read, merge, write and read again. The constructor starts the first read, after signing in if
 * needed. Each write uses up the open handle theSaveGame and ends in a new read, which supplies
 * the next handle. isBusy_ covers the time between request and answer; a save asked for meanwhile
 * is remembered in saveIsWanted_ and follows a successful read. inTheCloud_ holds the last known
 * cloud state and tells news from old values.
 */
#include "services/cloud/GPGSCloudSave.h"

#include <utility>

#include "engine/data/DataFolder.h"
#include "engine/data/DeviceClock.h"
#include "engine/data/Files.h"
#include "foundation/collections/VJJSONParser.h"
#include "foundation/debug/ZDebug.h"
#include "store/TimeText.h"
#include "store/UnreadableFile.h"

namespace game {

using engine::gamesService;

GPGSCloudSave::GPGSCloudSave(std::function<void(const Content&)> storeDidChange, std::function<void()> refreshCache)
    : storeDidChangeAction(std::move(storeDidChange)), refreshCache_(std::move(refreshCache)) {
    ZDebug::Log("[GPGS CLOUD] booting!");
    if (playerIsAuthenticated()) {
        ZDebug::Log("[GPGS CLOUD] player already authenticated!");
        requestCloudStore();
        return;
    }
    ZDebug::Log("[GPGS CLOUD] Authenticate!");
    // A failed sign-in takes the same way: requestCloudStore then ends in readFailed, which clears
    // isBusy_. That flag starts as true, so saves asked for before this answer only wait.
    gamesService().signIn([this](const std::string& error) {
        ZDebug::Log(error.empty() ? "[GPGS CLOUD] user is authenticated" : "[GPGS CLOUD] user is NOT authenticated");
        requestCloudStore();
    });
}

void GPGSCloudSave::setCloudString(const std::string& key, const std::string& value) {
    if (!key.empty() && playerIsAuthenticated()) cloudStoreCache[key] = value;
}

// --- Reading

void GPGSCloudSave::requestCloudStore() {
    isBusy_ = true;
    if (!playerIsAuthenticated()) return readFailed();
    ZDebug::Log("[GPGS CLOUD] requestCloudStore");
    gamesService().openSavedGame("gpgs_save_zoomly", [this](const std::string& error, const SavedGame& game) {
        if (error.empty() && game) return read(game);
        ZDebug::Log("[GPGS CLOUD] cannot open save game...", error);
        readFailed();
    });
}

void GPGSCloudSave::read(const SavedGame& game) {
    ZDebug::Log("[GPGS CLOUD] opened cloud file for reading:Success");
    gamesService().read(game, [this, game](const std::string& error, const std::string& text) {
        ZDebug::Log("[GPGS CLOUD] OnSavedGameDataRead: ", (error.empty() ? "Success" : error));
        if (!error.empty()) return readFailed();
        bool isJson = false;
        const JsonValue json = VJJSONParser::JsonDecode(text, isJson);
        const bool isUnderstood = text.empty() || (isJson && json.as<JsonValue::Table>());  // a new one is empty
        // A damaged saved game stays so for every device, unless one of them writes a new one.
        if (!isUnderstood && !setAside(text)) return readFailed();
        readEnded(game, isUnderstood ? PlatformSpecificCloudSave::contentOf(json) : Content());
    });
}

// Any file system error ends as false. The caller then gives up the read and holds no handle, so
// the damaged text is not overwritten before a copy exists.
bool GPGSCloudSave::setAside(const std::string& text) try {
    const std::filesystem::path file = engine::dataFolder() / "cloud-save";
    if (isKeptAsUnreadable(file, text)) return true;  // nobody could write a new one since
    const std::string aside = nameForUnreadable(file);
    engine::files::write(aside, text);
    ZDebug::LogWarning("[GPGS CLOUD] The saved game is damaged. It is kept as ", aside);
    return true;
} catch (const std::filesystem::filesystem_error& error) {
    ZDebug::LogError(error.what());
    return false;
}

void GPGSCloudSave::readEnded(const SavedGame& game, const Content& content) {
    isBusy_ = false;
    theSaveGame = game;
    refreshCache_();
    // What this device has seen there before is no news, and must not undo what the player has done since.
    bool hasNews = !std::exchange(hasDelivered_, true);
    for (const auto& [key, text] : content) {
        // Compares with the last known cloud state, not with the cache. If the cloud had "1" and
        // the player has since reached "2", a read of "1" is skipped and "2" stays; a read of "3"
        // replaces both. This needs refreshCache_ to run first, or it would cover the news with
        // the device's value. Keys missing from the read stay in both maps.
        const auto [known, isNew] = inTheCloud_.try_emplace(key, text);
        if (!isNew && known->second == text) continue;
        cloudStoreCache[key] = known->second = text;
        hasNews = true;
    }
    if (hasNews) {
        // The whole cache is delivered, not just the news, because PlatformSpecificCloudSave
        // clears its own store before it takes the content in.
        Content all;
        for (const auto& [key, text] : cloudStoreCache) all.emplace_back(key, text);
        storeDidChangeAction(all);
    }
    if (std::exchange(saveIsWanted_, false)) write();
}

/// A save that waits is given up: it would overwrite what only the cloud holds.
void GPGSCloudSave::readFailed() {
    isBusy_ = saveIsWanted_ = false;
    theSaveGame.reset();
    // The receiver empties its cloudStore on this, while cloudStoreCache and inTheCloud_ here keep
    // what they hold.
    storeDidChangeAction({});
}

// --- Writing

void GPGSCloudSave::saveCloudStore() {
    ZDebug::Log("[GPGS CLOUD] saveCloudStore");
    if (!isBusy_ && theSaveGame && theSaveGame->isOpen) return write();
    // With a read or write under way, its closing read picks the wish up. Otherwise a read is
    // started here, since a handle is needed first.
    saveIsWanted_ = true;
    if (!isBusy_) requestCloudStore();
}

void GPGSCloudSave::write() {
    constexpr int kSecondsPlayed = 97;  // the service wants some number
    refreshCache_();
    // A copy of what is sent. The cache may change before the answer comes, and inTheCloud_ may
    // take over only what was really written.
    std::map<std::string, std::string> written;
    JsonValue::Table members;
    for (const auto& [key, text] : cloudStoreCache) members[key] = written[key] = text;
    ZDebug::Log("[GPGS CLOUD] save game! KEYS:", written.size());
    isBusy_ = true;
    const auto done = [this, written](const std::string& error) {
        ZDebug::Log(error.empty() ? "[GPGS CLOUD] Save Game Success" : "[GPGS CLOUD] Save Game FAIL: " + error);
        if (error.empty()) inTheCloud_ = written;
        requestCloudStore();  // writing has closed the saved game, and a player who leaves gives no time to open it
    };
    gamesService().write(std::exchange(theSaveGame, nullptr), VJJSONParser::JsonEncode(std::move(members)).value_or(""),
                         timeText(toLocalTime(engine::deviceClock().now())), kSecondsPlayed, done);
}

}  // namespace game
