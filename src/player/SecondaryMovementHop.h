#pragma once
#include "player/SecondaryMovement.h"

namespace engine {
class Animation;
}

namespace game {

/// Hops without end.
class SecondaryMovementHop : public SecondaryMovement {
public:
    Curve yMovement;    // the height over one hop
    float hopTime = 1;  // seconds
    bool randomTweakage = false, hopOnStart = false;

    void enabled() override;
    void startMovement() override;
    void stopMovement() override;

private:
    void hop(float time);
};

}  // namespace game
