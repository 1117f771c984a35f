/*
 * Each frame the light's intensity, colour and direction are compared with those last seen, and
 * only a difference makes the controller write its materials again.
 */
#include "world/sky/SceneLightWatcher.h"

#include "engine/core/World.h"
#include "engine/draw/Light.h"
#include "foundation/extensions/MathfExtensions.h"
#include "world/sky/LightControllerHopsey.h"

namespace game {

COMPONENT(SceneLightWatcher) {}

Ref<Light> SceneLightWatcher::WatchLight() {
    if (!watchLight) watchLight = object().component<Light>();
    return watchLight;
}

void SceneLightWatcher::UpdateLightController() {
    using MathfExtensions::Approximately;
    const Ref<Light> light = WatchLight();
    if (!light) return;
    const Vector3 way = object().forward();
    if (Approximately(light->intensity, intensity) && Approximately(light->color, color) && Approximately(way, forward))
        return;
    // The values are stored only when a difference was noticed, so a slow drift adds up against
    // them until it counts as a change.
    intensity = light->intensity;
    color = light->color;
    forward = way;
    if (!lightController) lightController = findComponent<LightControllerHopsey>();
    if (lightController) lightController->UpdateShaderSettings();
}

}  // namespace game
