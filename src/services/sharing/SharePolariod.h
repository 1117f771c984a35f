#pragma once
#include "engine/core/Component.h"

namespace engine {
class RenderTexture;
}

namespace game {

/// Shows a photo that can be shared, on the picture of its object.
class SharePolariod : public Component {
public:
    void SetRenderTexture(const Ref<RenderTexture>& photo);
    const Ref<RenderTexture>& GetShareTexture() const { return renderTextureCache; }

private:
    Ref<RenderTexture> renderTextureCache;
};

}  // namespace game
