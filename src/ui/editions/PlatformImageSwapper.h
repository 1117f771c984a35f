#pragma once
#include "engine/interface/Image.h"

namespace game {

/// The picture that belongs to the store of this build. For all other stores the image keeps its own.
class PlatformImageSwapper : public Component {
public:
    Ref<Image> theImage;
    Ref<Texture> iOSSprite, googlePlaySprite, amazonSprite;

    void enabled() override { setImage(); }
    void setImage();
};

}  // namespace game
