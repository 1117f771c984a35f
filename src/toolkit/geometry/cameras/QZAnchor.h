#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace Tessera {

/// Pins its object to a place in a camera's picture.
class QZAnchor : public Component {
public:
    Ref<Camera> targetCamera;  // none is the main one
    float distanceFromCamera = 10;
    Vector3 viewportPosition;     // x and y from 0 to 1
    bool constantUpdate = false;  // else it does so once and goes

    void lateUpdate() override;
};

}  // namespace Tessera
