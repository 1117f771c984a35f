#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
}

namespace game {

/// Keeps a marker at one place of the view, so many units before the camera.
class FrustrumFollowerAtADistance : public Component {
public:
    Vector2 viewportPosition{1, 1};
    Ref<Camera> theCamera;
    float distance = 10;
    bool scaleWithUI = false;  // follows when the camera moves

    void enabled() override { setFrustrumPosition(); }
    void start() override;
    void setFrustrumPosition();
    void updateFrustrumPosition();
};

}  // namespace game
