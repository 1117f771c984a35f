#include "services/cloud/PlatformSpecificCloudSave.h"

#include "config/EnvironmentController.h"
#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"

namespace game {

PlatformSpecificCloudSave& PlatformSpecificCloudSave::instance() {
    static engine::PerRun<PlatformSpecificCloudSave> sharedInstance;
    return *sharedInstance;
}

void PlatformSpecificCloudSave::bootstrap() {
    if (std::exchange(hasBeenBootstrapped, true)) return;
    if (EnvironmentController::boolForKey("disablePlatformCloud"))
        ZDebug::Log("[PLATFORMCLOUD] cloud disabled");
    else if (EnvironmentController::marketplace() == EnvironmentMarketplace::googlePlay)
        cloudStoreDidChange({});
    cloudHasBooted = true;
}

void PlatformSpecificCloudSave::cloudStoreDidChange(const Content& content) {
    cloudStore.clear();
    for (const auto& [key, text] : content) cloudStore[engine::lowered(key)] = text;
    ZDebug::Log("[PLATFORMCLOUD] cloudStoreDidChange: " + std::to_string(content.size()));
    if (cloudDidUpdateAction) cloudDidUpdateAction();
    cloudHasBooted = true;
    post("CloudStoreDidUpdateNotification");
}

std::vector<std::string> PlatformSpecificCloudSave::cloudKeys() const {
    std::vector<std::string> keys;
    for (const auto& [key, text] : cloudStore) keys.push_back(key);
    return keys;
}

std::optional<std::string> PlatformSpecificCloudSave::stringForKey(std::string_view key) const {
    const std::string* text = cloudStore.find(engine::lowered(key));
    return text ? std::optional(*text) : std::nullopt;
}

void PlatformSpecificCloudSave::setString(std::string_view key, std::string_view text) {
    if (canBeWritten()) savedGame(std::string(key), std::string(text));
}

}  // namespace game
