/*
 * Starts the attribution service from whichever comes first, the local or the remote settings.
 * bootstrap() subscribes to remote updates, and bootstrapDidComplete() goes by the local switch
 * only if no update has arrived until then.
 */
#include "services/adverts/AppsFlyerController.h"

#include "config/EnvironmentController.h"
#include "engine/services/Attribution.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(AppsFlyerController) {
    MESSAGE(bootstrap);
    MESSAGE(bootstrapDidComplete);
}

void AppsFlyerController::bootstrap() {
    // The subscription is kept in a member, because the callback uses this component.
    listening_ = remoteSettings().whenUpdated([this] { updateAppsFlyerRemoteSettings(); });
}

void AppsFlyerController::bootstrapDidComplete() {
    ZDebug::LogBlue("[AppsFlyerController] Booting AppsFlyer...");
    if (EnvironmentController::boolForKey("enableAppsFlyer") && !remoteSettingsLoaded) setupAppsFlyer();
}

void AppsFlyerController::updateAppsFlyerRemoteSettings() {
    remoteSettingsLoaded = true;
    // The local switch is the default where the remote settings have no value.
    if (remoteSettings().getBool("enableAppsFlyer", EnvironmentController::boolForKey("enableAppsFlyer")))
        setupAppsFlyer();
}

void AppsFlyerController::setupAppsFlyer() {
    attribution().start(EnvironmentController::stringForKey("AppsFlyerKey"),
                        EnvironmentController::stringForKey("bundleIdentifier"));
}

}  // namespace game
