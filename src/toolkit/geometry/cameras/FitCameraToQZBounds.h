#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class QZBounds;

/// Lets the camera beside it, which looks straight down without perspective, see just a box.
class FitCameraToQZBounds : public Component {
public:
    Ref<QZBounds> target;
    bool setOnAwake = true;

    void created() override {
        if (setOnAwake) UpdateCameraToBounds();
    }
    void UpdateCameraToBounds();
};

}  // namespace Tessera
