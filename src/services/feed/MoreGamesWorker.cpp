/*
 * Decides whether a load uses the kept feed or requests a new one, then builds the list of games
 * from it. Both ways end in build, which waits for the pictures, refills entityList and calls
 * finished. The time of freshness and the feed's text are in the preferences and outlast the
 * worker; the waiting time after a failure is the worker's own.
 */
#include "services/feed/MoreGamesWorker.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "engine/data/DeviceClock.h"
#include "engine/data/Preferences.h"
#include "engine/net/WebRequests.h"
#include "foundation/debug/ZDebug.h"
#include "services/ServiceTexts.h"
#include "store/SaturatedSum.h"

namespace game {
namespace {

constexpr const char* playerPrefSuccessCacheTimerKey = "mgsctkey";  // the Unix second until which it is fresh
constexpr const char* playerPrefSuccessCacheValueKey = "mgscvkey";
constexpr int cacheDuration = 12 * 3600;

int feedSecond() { return int(std::chrono::system_clock::to_time_t(deviceClock().now())); }
std::string keptFeed() { return preferences().getText(playerPrefSuccessCacheValueKey); }
void keepFeedFresh() {
    preferences().setInt(playerPrefSuccessCacheTimerKey, saturatedSum(feedSecond(), cacheDuration));
}

}  // namespace

// The pictures member is declared before host, so its address is put together before the parameter
// is moved from.
MoreGamesWorker::MoreGamesWorker(Component& routineObject, std::string host, const std::string& platform)
    : pictures(host + "/img/"), routineObject(routineObject), host(std::move(host)), platform(lowered(platform)) {
    // More than twelve hours can remain only if the clock was set back. Fresh until 100000 with
    // the clock now at 20000 leaves 80000, above 43200, so the limit becomes 63200.
    if (getSuccessCooldown() <= cacheDuration) return;
    keepFeedFresh();
    ZDebug::Log("[MoreGamesWorker] Time change detected, clamped success cooldown to ", cacheDuration / 3600,
                " hours.");
}

int MoreGamesWorker::getSuccessCooldown() {
    return saturatedSum(preferences().getInt(playerPrefSuccessCacheTimerKey), -feedSecond());
}

// The order matters: ignoreCache passes over the fresh feed, but neither over a running download
// nor over the wait after a failure.
void MoreGamesWorker::load(Finished finished, bool ignoreCache) {
    if (!finished)
        finished = [](bool) { ZDebug::Log("[MoreGamesWorker] Init or Refresh was used with a null callback."); };
    if (currentlyDownloading) {
        ZDebug::Log("[MoreGamesWorker] Tried to refresh while already downloading. Give it some time!");
        finished(false);
    } else if (failedDownloadTimer > Time::now) {
        ZDebug::Log("[MoreGamesWorker] On fail cooldown.");
        finished(false);
    } else if (getSuccessCooldown() > 0 && !ignoreCache && !keptFeed().empty()) {
        ZDebug::Log("[MoreGamesWorker] Returning cached version as it is still fresh enough.");
        routineObject.run(build(keptFeed(), finished));
    } else if (host.empty() || platform.empty()) {
        ZDebug::LogError(
            "[MoreGamesWorker] Host, platform or routineObject are null. Please call init before using Refresh.");
        finished(false);
    } else {
        routineObject.run(fetch(finished));
    }
}

Routine MoreGamesWorker::fetch(Finished finished) {
    const WebRequest request{.url = host + "/" + platform + ".json", .followRedirects = true, .sizeLimit = 1 << 20};
    // Set until the answer is there, so that a second load cannot send another request meanwhile.
    currentlyDownloading = true;
    const auto answer = webRequests().send(request);
    while (!answer->done) co_await nextFrame();
    currentlyDownloading = false;

    if (!answer->error.empty()) {
        ZDebug::Log("[MoreGamesWorker] Error requesting ", request.url);
        ZDebug::LogError("[MoreGamesWorker] ", failureOf(*answer));
        backOff();
    } else if (!MoreGamesJSONParser::parse(answer->body)) {
        ZDebug::LogError("[MoreGamesWorker] Failed to parse JSON: ", answer->body);
        backOff();
    } else {
        keepFeedFresh();
        preferences().setText(playerPrefSuccessCacheValueKey, answer->body);
        // One success brings the next failure's wait back to four seconds.
        failedDownloadCooldown = defaultFailedDownloadCooldown;
        ZDebug::Log("[MoreGamesWorker] Downloaded new JSON.");
    }
    // After a failure this builds from the last good feed; if there is none, the text is empty and
    // finished hears false.
    co_await build(keptFeed(), finished);
}

void MoreGamesWorker::backOff() {
    // The wait is set before it is doubled, so failures in a row wait 4, 8, 16 and so on up to 256
    // seconds.
    failedDownloadTimer = Time::now + failedDownloadCooldown;
    failedDownloadCooldown = std::min(2 * failedDownloadCooldown, 256.0f);
}

// Takes both arguments by value because the routine runs on over later frames, when the caller's
// own are gone.
Routine MoreGamesWorker::build(std::string json, Finished finished) {
    const auto games = MoreGamesJSONParser::parse(json).value_or(std::vector<GameEntityRaw>());
    if (games.empty() && !json.empty()) ZDebug::Log("[MoreGamesWorker] Server responded with 0 entities: ", json);
    for (const GameEntityRaw& raw : games)
        for (const std::string& name : raw.pictureNames()) pictures.discoverOrDownload(name);
    while (pictures.collect()) co_await nextFrame();
    ZDebug::Log("[MoreGamesWorker] Init or Refresh has finished discoverOrDownloadFiles.");
    // The old list stays readable while pictures load; from here to the end there is no wait, so
    // no other routine sees it half filled.
    entityList.clear();
    for (const GameEntityRaw& raw : games) list(raw);
    finished(!entityList.empty());
}

void MoreGamesWorker::list(const GameEntityRaw& raw) {
    // One missing picture, the banner included, leaves the whole game out; empty names do not
    // count as missing.
    for (const std::string& name : raw.pictureNames())
        if (!pictures.has(name)) return;
    // This game's own entry only supplies the menu icon.
    if (raw.entity.appID == EnvironmentController::stringForKey("bundleIdentifier")) {
        moreGamesIcon = pictures.getSprite(raw.mgButton);
        return;
    }
    GameEntity& game = entityList.emplace_back(raw.entity);
    game.logo = pictures.getSprite(raw.logo);
    game.bgImg = pictures.getSprite(raw.bgImg);
    game.mgButton = pictures.getSprite(raw.mgButton);
    game.btnImg = pictures.getSprite(raw.btnImg);
}

}  // namespace game
