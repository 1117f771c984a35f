#pragma once
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/models/Renderer.h"

namespace Tessera {

ENUM(DepthBufferSize, Depth0 = 0, Depth16 = 16, Depth24 = 24);

/// A screen inside the scene: what a camera sees is shown on a renderer.
class CameraToRenderTextureOnRenderer : public Component {
public:
    Ref<Camera> sourceCamera;
    Ref<Renderer> targetRenderer;
    Ref<Material> targetMaterial;  // gets the picture too, with `applyToMaterial`
    bool applyToMaterial = false;
    bool instanceMaterial = false;
    bool enableRendererOnAwake = false;
    bool overrideAspectRatio = false;
    float overridenAspectRatio = 1.7777778f;
    bool overrideCameraSize = false;
    Vector2 overridenCameraSize{1920, 1080};
    // The least that is asked for. Every texture that the engine draws into has 24 bits of depth and 8 a channel.
    DepthBufferSize depthBufferSize = DepthBufferSize::Depth24;
    int renderTextureFormat = 0;

    void created() override;
    void destroyed() override;

private:
    Ref<RenderTexture> film_;
};

}  // namespace Tessera
