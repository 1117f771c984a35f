#pragma once
#include <optional>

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
    float fromSides = 0;   // units that it keeps from the view's left and right edge, however narrow the screen
    float fromMiddle = 0;  // if above 0: units that it is away from the view's middle at most, however wide the screen

    void start() override;
    void setFrustrumPosition();
    void updateFrustrumPosition();

private:
    std::optional<Vector3> pointAt(Vector2 viewportPoint) const;
};

}  // namespace game
