#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

/// A ribbon through its children, for those who make the game.
class HermiteSpline : public Component {
public:
    int steps = 10;  // in each section
    float width = 1;
    bool closed = true;
    float tension = 1;
    float bias = 0;
    std::vector<Ref<SceneObject>> controlPoints;

    /// Takes its children as they are now, and names them in order.
    void UpdateSpline();
    bool ControlPointsValid() const;

    void enabled() override { UpdateSpline(); }
    void drawGizmos();
};

}  // namespace Tessera
