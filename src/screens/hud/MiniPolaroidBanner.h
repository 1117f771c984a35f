#pragma once
#include "engine/interface/RawImage.h"

namespace game {

/// Shows a pilot's selfies, on the right and on the left in turn.
class MiniPolaroidBanner : public Component {
public:
    Ref<RawImage> renderTextureImageRight, renderTextureImageLeft;
    Ref<SceneObject> rightSide, leftSide;
    bool showRight = true;

    void showPolaroid(const Ref<Texture>& renderedImage);
};

}  // namespace game
