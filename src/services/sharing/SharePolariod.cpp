/*
 * Puts a photo on the image beside the component; the sharing kind also keeps a reference, so that
 * what is shared is the photo last shown.
 */
#include "services/sharing/SharePolariod.h"

#include "engine/draw/RenderTexture.h"
#include "engine/interface/Image.h"

namespace game {

COMPONENT(SharePolariodMini) {}
COMPONENT(SharePolariod) { BASE(SharePolariodMini); }

void SharePolariodMini::SetRenderTexture(const Ref<RenderTexture>& photo) {
    object().component<Image>()->picture = photo;
}

void SharePolariod::SetRenderTexture(const Ref<RenderTexture>& photo) {
    renderTextureCache = photo;
    SharePolariodMini::SetRenderTexture(photo);
}

}  // namespace game
