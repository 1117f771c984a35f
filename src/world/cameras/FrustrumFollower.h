#pragma once
#include "engine/core/Component.h"
#include "engine/core/Layers.h"

namespace engine {
class Camera;
}

namespace game {

/// Keeps a marker at one place of the view, on the plane below it.
class FrustrumFollower : public Component {
public:
    Vector2 viewportPosition{1, 1};
    Ref<Camera> playerCamera;  // the main one, when not set
    LayerMask playerInputMask;

    void start() override;
    void setFrustrumPosition();
    void updateFrustrumPosition();
};

}  // namespace game
