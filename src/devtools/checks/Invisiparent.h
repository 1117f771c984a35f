#pragma once
#include "engine/core/Component.h"

namespace game {

/// A guide shape for an object that only groups others: a cross, or an arrow.
class Invisiparent : public Component {
public:
    bool drawsArrow = false;
    float size = 1;
    bool showsGizmo = true;
    Color color{1, 235 / 255.0f, 4 / 255.0f, 1};

    void drawGizmos() const;
};

}  // namespace game
