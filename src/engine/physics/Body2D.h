#pragma once
#include "engine/core/Component.h"

namespace engine {

/// Moves its object, in screen pixels, by speed and gravity, and lets the flat colliders on it and below bounce off
/// others. A kinematic one goes where the game puts it and strikes what is in its way.
class Body2D : public Component {
public:
    bool kinematic = false;
    float gravityScale = 1;     // times 9.81 pixels per second, each second
    Vector2 velocity;           // pixels per second
    float angularVelocity = 0;  // degrees per second

    void created() override;
};

}  // namespace engine
