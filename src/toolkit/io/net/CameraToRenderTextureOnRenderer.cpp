#include "toolkit/io/net/CameraToRenderTextureOnRenderer.h"

#include "engine/data/Assets.h"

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
    film_ = RenderTexture::make(int(size.x), int(size.y));
    sourceCamera->target = film_;
    targetRenderer->ownMaterial().texture = film_;
    if (applyToMaterial) targetMaterial->texture = film_;
    if (enableRendererOnAwake) targetRenderer->setEnabled(true);
}

void CameraToRenderTextureOnRenderer::destroyed() {
    if (film_) Assets::current().discard(*film_);
}

}  // namespace Tessera
