#pragma once
#include "engine/core/Component.h"

namespace engine {
class Texture;
}

namespace Tessera {

class QZImageStorage;

/// Hands each picture that the camera beside it draws into its texture to a storage.
class CopyRenderTextureToQZImageStorage : public Component {
public:
    Ref<QZImageStorage> imageStorage;

    void cameraDrew() override;
    void destroyed() override;

private:
    Ref<Texture> renderResult;
};

}  // namespace Tessera
