#pragma once
#include "engine/core/Component.h"

namespace game {

/// Turns for ever.
class VJSpinner : public Component {
public:
    float speed = -10;  // degrees a second
    Vector3 axis{0, 0, 1};
    bool randomAxis = false, randomSpeed = false, randomStart = true;
    bool spaceSelf = true;  // about its own axis, not the world's
    bool waitToBeTurnedOn = false;

    void start() override;
    void update() override;
    void turnOn() { readyToUse = true; }

private:
    void turn(float degrees);

    bool readyToUse = true;
};

}  // namespace game
