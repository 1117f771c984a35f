#pragma once
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/OrderedMap.h"

namespace game {

/// What the platform keeps of the player's progress for all his devices: texts by key. It counts as booted once it has
/// reported its content, or when there is none.
class PlatformSpecificCloudSave {
public:
    using Content = std::vector<std::pair<std::string, std::string>>;

    static PlatformSpecificCloudSave& instance();

    void bootstrap();
    /// New content from the platform takes the place of the old.
    void cloudStoreDidChange(const Content& content);

    std::vector<std::string> cloudKeys() const;
    std::optional<std::string> stringForKey(std::string_view key) const;
    /// False where nothing takes what is written.
    bool canBeWritten() const { return cloudHasBooted && savedGame; }
    /// Comes back with the platform's next report.
    void setString(std::string_view key, std::string_view text);
    // What these ask for happens by itself on the platforms there are.
    void forceRefresh() {}
    void removeAllCloudKeys() {}

    std::function<void()> cloudDidUpdateAction;
    bool cloudHasBooted = false;
    bool loadedFromCloud = false;  // its content has been merged: from now on it may be written
    /// The connection to the platform's saved game; none on a machine without one.
    std::function<void(const std::string& key, const std::string& text)> savedGame;

private:
    engine::OrderedMap<std::string, std::string> cloudStore;
    bool hasBeenBootstrapped = false;
};

}  // namespace game
