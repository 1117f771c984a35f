#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace Tessera {

/// Keeps its object's forward axis against the way that a camera looks.
class QZBillboard : public Component {
public:
    Ref<Camera> faceCamera;

    void lateUpdate() override;
};

}  // namespace Tessera
