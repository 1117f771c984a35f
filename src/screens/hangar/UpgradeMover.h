#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace game {

/// Slides a model into the hangar's picture and out again.
class UpgradeMover : public Component {
public:
    Ref<SceneObject> geometry;
    Vector3 movement;            // where it is when it is out; it keeps its height
    Vector3 homeScreenPosition;  // in the camera's viewport
    Ref<Camera> myCamera;

    void start() override;
    void moveIn();
    void moveOut();

private:
    void slide(bool out);
};

}  // namespace game
