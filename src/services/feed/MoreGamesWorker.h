#pragma once
#include <functional>
#include <string>
#include <vector>

#include "services/feed/MoreGamesJSONParser.h"
#include "services/feed/MoreGamesPictures.h"

namespace game {

/// Fetches the feed and its pictures. A good feed is kept on the device: for twelve hours in place of a new one, and
/// after that for when none can be had.
class MoreGamesWorker {
public:
    /// Hears whether there is a game to show.
    using Finished = std::function<void(bool)>;

    /// The worker's routines run on `routineObject`, and must end before the worker does.
    MoreGamesWorker(Component& routineObject, std::string host, const std::string& platform);

    void load(Finished finishedLoaded, bool ignoreCache);
    /// Seconds until the kept feed is no longer fresh.
    static int getSuccessCooldown();

    MoreGamesPictures pictures;
    std::vector<GameEntity> entityList;  // in the order of the feed, without this game
    Ref<Texture> moreGamesIcon;          // of this game's own entry

private:
    static constexpr float defaultFailedDownloadCooldown = 4;  // seconds

    Routine fetch(Finished finished);
    Routine build(std::string json, Finished finished);
    void backOff();
    void list(const GameEntityRaw& raw);

    Component& routineObject;
    const std::string host, platform;
    bool currentlyDownloading = false;
    double failedDownloadTimer = 0;  // no request before this game time
    float failedDownloadCooldown = defaultFailedDownloadCooldown;
};

}  // namespace game
