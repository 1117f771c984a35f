/*
 * The state of two lights, with a saturation and a brightness, is gathered here and written into a
 * list of materials. The setters only store, colours and directions on the light objects and the
 * two numbers here, so a change reaches the materials with the next UpdateShaderSettings(). That
 * writes nothing unless the LightController above allows it and both lights are set.
 */
#include "world/sky/FakeLightSetter.h"

#include "engine/draw/Light.h"
#include "engine/draw/models/Material.h"
#include "world/sky/FakeLightTransformControl.h"
#include "world/sky/LightController.h"

namespace game {

COMPONENT(FakeLightSetter) {
    FIELD(zoomlyMaterials);
    FIELD(keyLight);
    FIELD(fillLight);
    FIELD(saturation);
    FIELD(brightness);
    FIELD(moonlight);
}

namespace {
Vector4 wayToLight(const FakeLightTransformControl& light) {
    // The materials get the way towards the light, the opposite of where it looks: a light that
    // looks along (0, 0, -1) gives (0, 0, 1, 0).
    const Vector3 way = -light.object().forward();
    return {way.x, way.y, way.z, 0};
}
}  // namespace

void FakeLightSetter::setKeyForwardVector(const Vector3& forward) {
    if (keyLight) keyLight->SetForward(forward);
}
void FakeLightSetter::setFillForwardVector(const Vector3& forward) {
    if (fillLight) fillLight->SetForward(forward);
}
void FakeLightSetter::setKeyColor(const Color& color) {
    if (keyLight) keyLight->color = color;
}
void FakeLightSetter::setFillColor(const Color& color) {
    if (fillLight) fillLight->color = color;
}
// Without a light the colour reads as white, which is neutral when colours are multiplied.
Color FakeLightSetter::getKeyColor() const { return keyLight ? keyLight->color : Color::white; }
Color FakeLightSetter::getFillColor() const { return fillLight ? fillLight->color : Color::white; }

bool FakeLightSetter::ShouldSetLights() {
    // The controller is looked up on first need and then kept; as long as none is found, each call
    // looks again and the answer is no.
    if (!lightController) lightController = object().componentAbove<LightController>();
    return lightController && lightController->ShouldSetLights();
}

void FakeLightSetter::UpdateShaderSettings() {
    if (!ShouldSetLights() || !keyLight || !fillLight) return;
    const Ref<Light> sun = keyLight->object().component<Light>();  // a pilot may have put it out
    // Intensity 0 gives the moonlight, 1 the light's own colour, and 0.25 lies a quarter of the
    // way from the moonlight. Without a Light component the colour is used unchanged.
    const Color key = sun ? lerp(moonlight, keyLight->color, sun->intensity) : keyLight->color;
    for (const Ref<Material>& material : zoomlyMaterials) {
        if (!material) continue;
        material->setVector("_Light01", wayToLight(*keyLight));
        material->setVector("_Light02", wayToLight(*fillLight));
        material->setColorValue("_Colour", key);
        material->setColorValue("_ColourFill", fillLight->color);
        material->setNumber("_Saturation", saturation);
        material->setNumber("_Brightness", brightness);
    }
}

}  // namespace game
