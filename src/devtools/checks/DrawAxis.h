#pragma once
#include "engine/core/Component.h"

namespace Tessera {

/// A guide shape: the three axes of its object.
class DrawAxis : public Component {
public:
    float gizmoSize = 0.5f;

    void drawGizmos() const;
};

}  // namespace Tessera
