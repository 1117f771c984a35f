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
    float gravity = 1;  // how much of the usual one
    float bounce = 0;   // 0 to 1
    float friction = 0.5f;
    Vector3 velocity;  // units per second; setting it wakes the body

    /// It lies still, and costs nothing until something touches it or the game moves it.
    bool isAsleep() const { return asleep_; }

    void created() override;
    void disabled() override { velocity = {}, asleep_ = false; }

private:
    friend class BodyWorld;
    bool asleep_ = false;
};

}  // namespace engine
