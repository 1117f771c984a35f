#pragma once
#include "engine/core/Component.h"

namespace game {

/// Lets the picture on its object's surface slide along.
class UVAnimator : public Component {
public:
    float xSpeed = 0, ySpeed = 1;  // pictures a second
    Vector2 uvOffset;

    void update() override;
};

}  // namespace game
