#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace Tessera {

class QZBounds;

/// Makes a box as large as what a camera sees of the first unit before it.
class FitQZBoundsToCamera : public Component {
public:
    Ref<Camera> sourceCamera;
    Ref<QZBounds> qzBounds;

    void start() override;
};

}  // namespace Tessera
