/*
 * Hands its direction and its colour times intensity to the materials it names, after each update.
 */
#include "engine/draw/Light.h"

namespace engine {

COMPONENT(Light) {
    FIELD(color);
    FIELD(intensity);
    FIELD(materials);
}

void Light::lateUpdate() {
    static const Name way("_Light01"), colour("_Colour");
    // Materials want the way towards the light, against its rays.
    const Vector3 back = -object().forward();
    for (const Ref<Material>& material : materials) {
        if (!material) continue;
        material->setVector(way, {back.x, back.y, back.z, 0});
        material->setColorValue(colour, color * intensity);
    }
}

}  // namespace engine
