#pragma once
#include "engine/core/Component.h"

namespace Tessera {

/// A guide shape: what the camera on its object sees.
class DrawCameraVolumeGizmo : public Component {
public:
    void drawGizmos() const;
};

}  // namespace Tessera
