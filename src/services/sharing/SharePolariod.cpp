#include "services/sharing/SharePolariod.h"

#include "engine/draw/RenderTexture.h"
#include "engine/interface/Image.h"

namespace game {

COMPONENT(SharePolariod) {}

void SharePolariod::SetRenderTexture(const Ref<RenderTexture>& photo) {
    renderTextureCache = photo;
    object().component<Image>()->picture = photo;
}

}  // namespace game
