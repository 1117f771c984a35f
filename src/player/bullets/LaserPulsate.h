#pragma once
#include "engine/core/Component.h"

namespace game {

/// Makes a beam thicker and thinner.
class LaserPulsate : public Component {
public:
    Curve scaleMagnitude;  // its width, over ten seconds at most
    float speed = 1;
    bool pulsateOnStart = true;

    void start() override { doPlayAnimation = pulsateOnStart; }
    void update() override;

    bool doPlayAnimation = false;

private:
    float lerpValue = 0;
    bool firstTime = true;
    Vector3 theScale;
};

}  // namespace game
