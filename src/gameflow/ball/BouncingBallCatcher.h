#pragma once
#include "engine/core/Component.h"

namespace game {

/// Lies below the screen and notices a dropped ball. As long as none comes it counts a point each second.
class BouncingBallCatcher : public Component {
public:
    void created() override;
    void contactBegan2D(Collider2D& other) override;

    void beginGame();
    void stopGame();
    void pauseGame() { stopAll(); }
    void UnpauseGame();
    void removeObservers();

private:
    Routine increaseScore();

    bool keepUpdatingBall = false;  // a game is running
};

}  // namespace game
