/*
 * A light's direction is the rotation of its own object, while its colour is handed to the rig
 * above, which then writes both lights into the materials. The rig is found on first need and
 * kept.
 */
#include "world/sky/FakeLightTransformControl.h"

#include "world/sky/FakeLightSetter.h"

namespace game {

COMPONENT(FakeLightTransformControl) {
    FIELD(lightType);
    FIELD(color);
}

Ref<FakeLightSetter> FakeLightTransformControl::rig() {
    if (!fakeLightSetter) fakeLightSetter = object().componentAbove<FakeLightSetter>();
    return fakeLightSetter;
}

void FakeLightTransformControl::SetForward(const Vector3& forward) { object().setRotation(Quaternion::look(forward)); }

bool FakeLightTransformControl::ShouldSetLights() { return rig() && rig()->ShouldSetLights(); }

void FakeLightTransformControl::UpdateValuesInParent() {
    if (!rig()) return;
    // Only the colour is handed over, since the rig reads the direction from the light's object
    // when it writes.
    lightType == FakeLightType::Key ? rig()->setKeyColor(color) : rig()->setFillColor(color);
    rig()->UpdateShaderSettings();
}

}  // namespace game
