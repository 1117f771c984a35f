#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Bounce the ball so many times before the game is closed.
class PlayBallUnlocker : public SimpleCharacterUnlocker {
public:
    int ballBouncesNeeded = 1;
    int currentBounceCount = 0;

    void activateUnlocker() override;

private:
    void ballDidBounce();
};

}  // namespace game
