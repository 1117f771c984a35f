#pragma once
#include "engine/core/Component.h"

namespace game {

class Objective;

/// On the panel of the ball game. Lets it in only in ball mode and in missions that count bounces, and starts and stops
/// it. The others of this folder hear it by notifications.
class BouncingBallController : public Component {
public:
    static constexpr const char* BALL_BOUNCED_NOTIFICATION = "BallDidBounce";
    static constexpr const char* BALL_DROPPED_NOTIFICATION = "BallWasDropped";

    Ref<Objective> powerCrystalObjective;  // the one in which the ball is a crystal
    Ref<SceneObject> defaultImage, powerCrystalImage;
    Ref<SceneObject> field;  // holds ball, paddle and walls; it is scaled to the window
    float fieldHeight = 960;
    Ref<SceneObject> leftWall, rightWall;

    void panelWillMoveIn();
    void panelWillMoveOut();
    void startGame();
    void stopGame();

private:
    void fitToScreen();
    bool stopObserving();

    bool isObserving_ = false;
};

}  // namespace game
