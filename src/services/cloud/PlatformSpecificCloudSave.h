#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/OrderedMap.h"

namespace game {

class GPGSCloudSave;
struct JsonValue;

/// What the platform keeps of the player's progress for all his devices: texts by key. It counts as booted once it has
/// reported its content, or when there is none.
class PlatformSpecificCloudSave {
public:
    using Content = std::vector<std::pair<std::string, std::string>>;

    static PlatformSpecificCloudSave& instance();
    /// The members of a JSON object, each as a text; nothing for anything else.
    static Content contentOf(const JsonValue& json);

    void bootstrap();
    bool cloudHasFinishedBooting() const { return cloudHasBooted; }
    /// New content from the platform takes the place of the old.
    void cloudStoreDidChange(const Content& content);

    std::vector<std::string> cloudKeys() const;
    std::optional<std::string> stringForKey(std::string_view key) const;
    /// False where nothing takes what is written.
    bool canBeWritten() const { return cloudHasBooted && gpgsSaver; }
    /// Stays on this device until the next commit.
    void setString(std::string_view key, std::string_view text);

    /// Commits, inside this call if it can: a game that is left gets no further frame.
    void saveToCloud();
    /// Commits after a look at what other devices have written meanwhile.
    void synchronise();

    void forceRefresh();
    void deleteAll();
    // No platform can do these.
    void clearCloud() {}
    void removeAllCloudKeys() {}
    void removeCloudKey(std::string_view) {}

    // Where the game is made, a file plays the part of the cloud.
    void loadForEditor();
    static void clearForEditor();

    /// Merges the content into the player store.
    std::function<void()> cloudDidUpdateAction;
    /// Sets every string that the cloud is to have, at once.
    std::function<void()> cloudWillSaveAction;
    bool cloudHasBooted = false;
    bool loadedFromCloud = false;  // its content has been merged: from now on it may be written
    std::shared_ptr<GPGSCloudSave> gpgsSaver;

private:
    static bool isEditor();
    void loadForEditorSoon(const std::string& reason);
    void saveForEditor() const;

    engine::OrderedMap<std::string, std::string> cloudStore;
    bool hasBeenBootstrapped = false;
};

}  // namespace game
