/*
 * After each drawing, reads the camera's target back into a texture of its own and has the storage
 * unpack it at once; without a target nothing happens.
 */
#include "toolkit/geometry/fields/CopyRenderTextureToQZImageStorage.h"

#include "engine/data/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Texture.h"
#include "toolkit/geometry/fields/QZImageStorage.h"

namespace Tessera {

COMPONENT(CopyRenderTextureToQZImageStorage) { FIELD(imageStorage); }

void CopyRenderTextureToQZImageStorage::cameraDrew() {
    const Ref<RenderTexture> target = object().component<Camera>()->target;
    if (!target) return;
    // Made once and shared with the storage, so later pictures only replace its contents.
    if (!renderResult) imageStorage->input = renderResult = Texture::make({});
    renderResult->set(target->read());
    imageStorage->ProcessTexture();
}

void CopyRenderTextureToQZImageStorage::destroyed() {
    if (renderResult) Assets::current().discard(*renderResult);
}

}  // namespace Tessera
