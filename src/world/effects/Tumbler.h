#pragma once
#include "engine/core/Component.h"

namespace game {

/// Turns for ever, whatever the game does.
class Tumbler : public Component {
public:
    float speed = -10;  // degrees a second
    Vector3 rotateVector{0, 1, 0};

    void update() override;
};

}  // namespace game
