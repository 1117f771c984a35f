#pragma once
#include "engine/core/Component.h"

namespace engine {
class RenderTexture;
}

namespace game {

/// Shows a photo on the picture of its object.
class SharePolariodMini : public Component {
public:
    virtual void SetRenderTexture(const Ref<RenderTexture>& photo);
};

/// Shows a photo that can be shared.
class SharePolariod : public SharePolariodMini {
public:
    void SetRenderTexture(const Ref<RenderTexture>& photo) override;
    const Ref<RenderTexture>& GetShareTexture() const { return renderTextureCache; }

private:
    Ref<RenderTexture> renderTextureCache;
};

}  // namespace game
