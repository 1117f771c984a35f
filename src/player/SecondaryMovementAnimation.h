#pragma once
#include "player/SecondaryMovement.h"

namespace engine {
class Animation;
}

namespace game {

/// Plays a recorded movement over and over.
class SecondaryMovementAnimation : public SecondaryMovement {
public:
    void startMovement() override;
    void stopMovement() override;

private:
    Animation* animation();

    Ref<Animation> myAnimation;
};

}  // namespace game
