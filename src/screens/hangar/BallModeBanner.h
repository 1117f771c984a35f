#pragma once
#include "engine/core/Component.h"

namespace game {

/// Says whether the ball game is on. Its buttons only note the wish: the boost that is chosen decides.
class BallModeBanner : public Component {
public:
    Ref<SceneObject> theBanner;
    Ref<SceneObject> ballModeIsOffButton, ballModeIsOffLabel, ballModeIsOnButton, ballModeIsOnLabel;

    void panelWillMoveIn() { updateBallModeDisplay(); }
    void turnBallModeOnWasPressed() { wish(true); }
    void turnBallModeOffWasPressed() { wish(false); }

private:
    void wish(bool on);
    void updateBallModeDisplay();
};

}  // namespace game
