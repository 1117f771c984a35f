#pragma once
#include "engine/core/Component.h"

namespace game {

/// Swells and shrinks along a curve.
class VJPulsate : public Component {
public:
    Curve scaleMagnitude;  // a factor over time
    float speed = 1;
    bool pulsateOnStart = true;
    bool relativeScale = false;  // to the size it has at first

    void start() override;
    void update() override;
    void reset();

private:
    float lerpValue = 0;
    bool doPlayAnimation = false, firstTime = true;
    Vector3 theScale, initialScale;
};

}  // namespace game
