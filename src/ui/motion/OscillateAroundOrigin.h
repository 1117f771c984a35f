#pragma once
#include "engine/core/Component.h"

namespace game {

/// Swings to and fro about the place of what is above it.
class OscillateAroundOrigin : public Component {
public:
    float period = 1;  // seconds; at 0 it stands still
    float amplitude = 0;
    float phase = 0;  // periods
    int axis = 0;     // 1 is up and down, all else sideways

    void update() override;
};

}  // namespace game
