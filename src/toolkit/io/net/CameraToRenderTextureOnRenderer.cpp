#include "toolkit/io/net/CameraToRenderTextureOnRenderer.h"

#include "engine/draw/RenderTexture.h"

namespace Tessera {

COMPONENT(CameraToRenderTextureOnRenderer) {
    FIELD(sourceCamera);
    FIELD(targetRenderer);
    FIELD(targetMaterial);
    FIELD(applyToMaterial);
    FIELD(instanceMaterial);
    FIELD(enableRendererOnAwake);
    FIELD(overrideAspectRatio);
    FIELD(overridenAspectRatio);
    FIELD(overrideCameraSize);
    FIELD(overridenCameraSize);
    FIELD(depthBufferSize);
    FIELD(renderTextureFormat);
}

void CameraToRenderTextureOnRenderer::created() {
    if (instanceMaterial) targetRenderer->ownMaterial();
    if (overrideAspectRatio) sourceCamera->aspect = overridenAspectRatio;
    const Rect pixels = sourceCamera->pixelRect();
    const Vector2 size = overrideCameraSize ? overridenCameraSize : Vector2{pixels.width, pixels.height};
    RenderTexture& texture = RenderTexture::make(int(size.x), int(size.y));
    sourceCamera->target = texture;
    targetRenderer->ownMaterial().texture = texture;
    if (applyToMaterial) targetMaterial->texture = texture;
    if (enableRendererOnAwake) targetRenderer->setEnabled(true);
}

}  // namespace Tessera
