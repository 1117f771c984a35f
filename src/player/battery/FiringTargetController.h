#pragma once
#include "foundation/OnlyOne.h"

namespace engine {
class Camera;
}

namespace game {

/// Keeps a point to aim at straight ahead of the ship, at the upper edge of the screen.
class FiringTargetController : public Component {
public:
    Ref<SceneObject> forwardTarget;
    Ref<Camera> gameCamera;  // the main one when not set

    static Ref<FiringTargetController> instance() { return onlyOne<FiringTargetController>(); }

    void start() override;
    void update() override;

private:
    Ref<SceneObject> topRight, topLeft;
};

}  // namespace game
