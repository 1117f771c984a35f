#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
class RawImage;
class RenderTexture;
}  // namespace engine

namespace game {

/// Lays what a camera sees over all panels, for as long as it is active. Cameras by themselves draw below them.
class BurstOverlay : public Component {
public:
    Ref<Camera> theCamera;
    Ref<RawImage> image;  // as large as the screen

    void enabled() override;

    /// Gives the camera a texture of the screen's size, unless it has one.
    static Ref<RenderTexture> fitToScreen(Camera& camera);
};

}  // namespace game
