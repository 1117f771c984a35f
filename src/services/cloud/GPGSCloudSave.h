#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/core/OrderedMap.h"
#include "engine/services/GamesService.h"
#include "services/cloud/PlatformSpecificCloudSave.h"

namespace game {

/// The whole cloud as one JSON object in one saved game of the games service. It writes only through a handle from
/// which it has read, so that what another device has put there is merged first. It must last as long as the game runs.
class GPGSCloudSave {
public:
    using Content = PlatformSpecificCloudSave::Content;

    /// Signs in and reads. `refreshCache` is to set all strings as they are on this device now.
    GPGSCloudSave(std::function<void(const Content&)> storeDidChange, std::function<void()> refreshCache);

    static bool playerIsAuthenticated() { return engine::gamesService().isSignedIn(); }
    /// Dropped while nobody is signed in.
    void setCloudString(const std::string& key, const std::string& value);
    void clearCloudStore() { cloudStoreCache.clear(); }
    void saveCloudStore();
    /// The next save reads the saved game anew.
    void forgetSavedGame() { theSaveGame.reset(); }

    engine::OrderedMap<std::string, std::string> cloudStoreCache;  // what was read, and what was set since

private:
    using SavedGame = std::shared_ptr<engine::GamesService::SavedGame>;

    void requestCloudStore();
    void read(const SavedGame& game);
    /// Keeps a text that is no saved game on this device.
    static bool setAside(const std::string& text);
    void readEnded(const SavedGame& game, const Content& content);
    void readFailed();
    void write();

    const std::function<void(const Content&)> storeDidChangeAction;
    const std::function<void()> refreshCache_;
    SavedGame theSaveGame;
    std::map<std::string, std::string> inTheCloud_;  // as last read or written
    bool isBusy_ = true, saveIsWanted_ = false, hasDelivered_ = false;
};

}  // namespace game
