/*
 * Turns the light tagged TheSun down to 0 for as long as the special lasts, and posts a
 * notification after each change of intensity.
 */
#include "player/specials/DimMainLightSpecial.h"

#include "engine/core/World.h"
#include "engine/draw/Light.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(DimMainLightSpecial) {
    MESSAGE(specialShouldStart);
    MESSAGE(specialShouldEnd);
}

void DimMainLightSpecial::specialShouldStart() {
    const Ref<SceneObject> sun = World::current().withTag("TheSun");
    theSun = sun ? sun->component<Light>() : nullptr;
    if (!theSun) return;
    // Must be read before shine(0), or the end would restore darkness.
    startingIntensity = theSun->intensity;
    shine(0);
}

void DimMainLightSpecial::specialShouldEnd() {
    // Null when the start found no sun, and then nothing was changed.
    if (theSun) shine(startingIntensity);
}

void DimMainLightSpecial::shine(float intensity) {
    theSun->intensity = intensity;
    post("TerrainLightsNeedUpdateNotification");
}

}  // namespace game
