/*
 * Here a rig's state becomes plain values: setFrom() reads it from a rig and applyTo() puts it on
 * one. The two scales take no part in either and count only through transformData().
 */
#include "world/sky/LightSettings.h"

#include "world/sky/FakeLightSetter.h"
#include "world/sky/FakeLightTransformControl.h"

namespace game {

RECORD(LightSettings) {
    FIELD(keyForward);
    FIELD(keyScale);
    FIELD(keyColor);
    FIELD(fillForward);
    FIELD(fillScale);
    FIELD(fillColor);
    FIELD(saturation);
    FIELD(brightness);
}
RECORD(LightCollection) {
    FIELD(name);
    FIELD(terrainRig);
    FIELD(extraRig);
}

void LightSettings::setFrom(const FakeLightSetter& rig) {
    // When a light is missing, the direction stays as it was, while the colour below becomes
    // white.
    if (rig.keyLight) keyForward = rig.keyLight->object().forward();
    if (rig.fillLight) fillForward = rig.fillLight->object().forward();
    keyColor = rig.getKeyColor();
    fillColor = rig.getFillColor();
    saturation = rig.saturation;
    brightness = rig.brightness;
}

void LightSettings::applyTo(FakeLightSetter& rig) const {
    rig.setKeyForwardVector(keyForward);
    rig.setKeyColor(keyColor);
    rig.setFillForwardVector(fillForward);
    rig.setFillColor(fillColor);
    rig.setSaturation(saturation);
    rig.setBrightness(brightness);
    // This must come last, because the setters above only store their values.
    rig.UpdateShaderSettings();
}

void LightSettings::transformData() {
    // The scale keeps its value, so each call multiplies again: with a scale of 2, two calls make
    // the colour four times as strong.
    keyColor = keyColor * keyScale;
    fillColor = fillColor * fillScale;
}

void LightCollection::transformData() {
    terrainRig.transformData();
    extraRig.transformData();
}

}  // namespace game
