#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace game {

/// Looks at the ship in the hangar, and leads over to the view of the game and back.
class FitOutScreenCamera : public Component {
public:
    Ref<SceneObject> mainCameraTransform;

    void created() override;
    void slewToFitOutPosition();
    void slewToPlayPosition();

private:
    Ref<Camera> camera() const;

    Vector3 startPosition;
    Quaternion startRotation;
    bool inFitoutPosition = true;
};

}  // namespace game
