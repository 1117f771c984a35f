#pragma once
#include "engine/draw/Camera.h"

namespace game {

/// A widget that stays over a thing in the world.
class UIWorldTtransformFollower : public Component {
public:
    Ref<Camera> theCamera;
    Ref<SceneObject> transformToFollow;
    Vector3 offset;  // pixels

    void update() override;
};

}  // namespace game
