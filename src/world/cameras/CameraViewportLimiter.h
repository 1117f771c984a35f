#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"

namespace engine {
class Camera;
}

namespace game {

class BackdropCam;

/// Keeps the picture of some cameras within a range of shapes when the screen is wider or taller.
class CameraViewportLimiter : public Component {
public:
    std::vector<Ref<Camera>> fullCameras, uiAreaCameras;
    Ref<BackdropCam> backdropCam;
    float minAspect = 0.45f, maxAspect = 2.4f;                   // width by height
    float horizontalAlignment = 0.5f, verticalAlignment = 0.5f;  // 0 is left or below

    static inline PerRun<Ref<Camera>> framedByOthers;  // it is left alone

    void start() override;
    void update() override;
    void UpdateViewport();

private:
    int lastWidth = 0, lastHeight = 0;
};

}  // namespace game
