#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
class Material;
}  // namespace engine

namespace game {

/// A repeating picture that fills a camera's view, far behind everything, and slides by. It hangs below that camera.
class BackgroundTileAnimator : public Component {
public:
    float tiles = 5;  // from top to bottom
    Ref<Camera> myCamera;
    float xSpeed = 0, ySpeed = 1;  // pictures a second
    bool preserveAspect = false;
    float aspectWidth = 100, aspectHeight = 200;
    float farClipOffset = -0.1f;  // from the camera's far plane, as a part of its distance

    void enabled() override;
    void update() override;
    void placeAndSize();

private:
    Ref<Material> mat;
    Vector2 uvOffset;
    float fittedAspect_ = 0;
};

}  // namespace game
