#pragma once
#include "engine/core/Component.h"

namespace Tessera {

/// Marks an object that has nothing to show with a ball and its three axes, as guide lines.
class DrawAxisGizmo : public Component {
public:
    bool sphere = true, axis = true;
    float sphereRadius = 0.4f, axisRadius = 0.4f;
    bool highlightSelected = true;  // only while it is selected

    void drawGizmos() {
        if (!highlightSelected) drawGizmosSelected();
    }
    void drawGizmosSelected();
};

}  // namespace Tessera
