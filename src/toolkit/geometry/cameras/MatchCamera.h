#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace Tessera {

/// Lets the camera beside it see as another one does.
class MatchCamera : public Component {
public:
    Ref<Camera> target;  // none is the main one
    bool constantUpdate = true;

    void update() override {
        if (constantUpdate) CopyFromTargetCamera();
    }
    void CopyFromTargetCamera();
};

}  // namespace Tessera
