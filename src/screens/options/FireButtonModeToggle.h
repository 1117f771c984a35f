#pragma once
#include "engine/core/Component.h"

namespace game {

/// The row of the options that says what the fire button does.
class FireButtonModeToggle : public Component {
public:
    Ref<SceneObject> theBanner;
    Ref<SceneObject> mainGunIsOn, mainGunIsOnText, chargeMissilesIsOn, chargeMissilesIsOnText;

    void panelWillMoveIn() { refresh(); }
    void SetMode(bool reversed);

private:
    void refresh();
};

}  // namespace game
