#pragma once
#include "engine/core/Component.h"

namespace game {

/// Says whether the ball game is on. For a player who has that boost, its buttons choose it and put it away.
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
