#pragma once
#include <memory>

#include "engine/core/Component.h"

namespace game {

/// Starts the service that tells which advert brought the player here, if the settings want it. Remote settings have
/// the last word.
class AppsFlyerController : public Component {
public:
    void bootstrap();
    void bootstrapDidComplete();

private:
    void updateAppsFlyerRemoteSettings();
    static void setupAppsFlyer();

    bool remoteSettingsLoaded = false;
    std::shared_ptr<void> listening_;
};

}  // namespace game
