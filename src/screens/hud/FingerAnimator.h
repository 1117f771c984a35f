#pragma once
#include "engine/core/Component.h"

namespace game {

/// The finger of a hint sways about the place of what is above it.
class FingerAnimator : public Component {
public:
    Vector3 speed{1, 1, 1};  // radians a second, along each axis
    Vector3 magnitude{1, 1, 1};

    void update() override;

private:
    double phase = 0;  // seconds
};

}  // namespace game
