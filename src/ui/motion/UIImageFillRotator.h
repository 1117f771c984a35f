#pragma once
#include "engine/interface/Image.h"

namespace game {

/// Turns a round image that fills up, so that the filled part stays centred.
class UIImageFillRotator : public Component {
public:
    void start() override { myImage = object().component<Image>(); }
    void update() override;

private:
    Ref<Image> myImage;
};

}  // namespace game
