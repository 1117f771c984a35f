#pragma once
#include "engine/core/Component.h"

namespace game {

/// Turns a coin about its upright axis, by how near the plane it is.
class CoinSpinner : public Component {
public:
    float speed = -10;  // degrees a second
    Curve distanceVsSpeed = Curve::constant(1);

    void update() override;
    void resetSpin() { object().setLocalRotation({}); }
};

}  // namespace game
