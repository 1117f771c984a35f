#pragma once
#include "engine/core/Component.h"

namespace engine {

/// Makes one thing of all colliders on its object and below: its components hear of the contacts of each of them. With
/// solid colliders it falls, bumps into others and comes to rest; a kinematic one stays where the game puts it and
/// pushes the others.
class Body : public Component {
public:
    bool kinematic = false;
    float mass = 1;
    float gravity = 1;  // how much of the usual 9.81
    float bounce = 0;   // 0 to 1
    float friction = 0.5f;
};

}  // namespace engine
