#pragma once
#include "engine/core/Component.h"
#include "world/cameras/ViewFit.h"

namespace engine {
class Camera;
}

namespace game {

/// Gives a camera the field of view of wide screens, and the place from which it sees as much as before.
class CameraFOVController : public Component {
public:
    Ref<Camera> cam;
    float desktopFOV = 22.5f;
    float planeHeight = 1;
    bool continuousUpdate = false;

    void start() override;
    void update() override;

private:
    void UpdateFOV();

    ViewFit fit_;
    float lastFOV = 0;
};

}  // namespace game
