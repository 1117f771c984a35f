#pragma once
#include "engine/core/Component.h"

namespace game {

/// The option of large tablets: a faster game, seen from farther away.
class iPadProModeBanner : public Component {
public:
    Ref<SceneObject> theBanner;
    Ref<SceneObject> proModeIsOffButton, proModeIsOffLabel, proModeIsOnButton, proModeIsOnLabel;

    static bool isIPadPro();

    void panelWillMoveIn();
    void updateProModeDisplay();
    void turnProModeOnWasPressed() { turnProMode(true); }
    void turnProModeOffWasPressed() { turnProMode(false); }

private:
    void turnProMode(bool on);
};

}  // namespace game
