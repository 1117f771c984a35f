#pragma once
#include "engine/core/Component.h"

namespace game {

/// Mirrors the places of its object and of that one's children in the plane x = 0, once, when guide shapes are drawn.
class AxisFlipper : public Component {
public:
    bool hasFlipped = false;

    void drawGizmos();
};

}  // namespace game
