#pragma once
#include "engine/core/Component.h"

namespace game {

/// What the ball bounces off: an unseen body that stays on the plane's place on the screen.
class PaddleMover : public Component {
public:
    Ref<SceneObject> surface;  // holds its colliders, tagged "BallPaddle"; it is there only during a game

    void created() override;
    void step() override;

    void beginGame();
    void stopGame() { surface->setActive(false); }
};

}  // namespace game
