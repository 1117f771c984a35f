/*
 * Saturation and brightness go into each material that is set, and empty entries are passed over;
 * a Light handed to UpdateFromSceneLights() is not read.
 */
#include "world/sky/LightControllerHopsey.h"

#include "engine/draw/models/Material.h"

namespace game {

COMPONENT(LightControllerHopsey) {
    FIELD(materialTargets);
    FIELD(saturation);
    FIELD(brightness);
}

void LightControllerHopsey::UpdateShaderSettings() {
    for (const Ref<Material>& material : materialTargets) {
        if (!material) continue;
        material->setNumber("_Saturation", saturation);
        material->setNumber("_Brightness", brightness);
    }
}

}  // namespace game
