#pragma once
#include "engine/core/Component.h"

namespace game {

/// Keeps its object turned to the main camera, or away from it.
class Billboarder : public Component {
public:
    bool lookAway = false;

    void update() override;
};

}  // namespace game
