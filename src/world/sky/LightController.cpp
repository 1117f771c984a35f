/*
 * When the terrain changes, the collection of that name, upper or lower case alike, is applied to
 * whichever of the two rigs are set. Its name is kept in lower case as currentLightKey, by which
 * Daytime finds the same collection again.
 */
#include "world/sky/LightController.h"

#include <utility>

#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "world/sky/FakeLightSetter.h"

namespace game {

COMPONENT(LightController) {
    FIELD(allowLightSetting);
    FIELD(terrainRig);
    FIELD(extraRig);
    FIELD(lightCollections);
    MESSAGE(bootstrap);
}

void LightController::bootstrap() {
    NotificationServer::instance().addObserver(*this, "TerrainDidChangeNotification", &LightController::terrainChanged);
}

void LightController::setLightsForTerrainTable(const std::string& name) {
    // The rigs ask for this flag before they write into materials, so it is raised for the change
    // and then put back as it was.
    const bool allowedBefore = std::exchange(allowLightSetting, true);
    // The search does not stop at the first match, so of two collections with the same name the
    // later one prevails.
    for (const LightCollection& collection : lightCollections) {
        if (lowered(collection.name) != lowered(name)) continue;
        ZDebug::LogBlue("[LIGHTING] Applying light rig for ", name);
        if (terrainRig) collection.terrainRig.applyTo(*terrainRig);
        if (extraRig) collection.extraRig.applyTo(*extraRig);
        currentLightKey = lowered(name);
    }
    allowLightSetting = allowedBefore;
}

void LightController::transformData() {
    for (LightCollection& collection : lightCollections) collection.transformData();
}

}  // namespace game
