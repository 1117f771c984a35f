#pragma once
#include "engine/core/Component.h"

namespace game {

/// Looks straight down the screen.
class LookStraightDown : public Component {
public:
    bool flip = false;

    void update() override;
};

}  // namespace game
