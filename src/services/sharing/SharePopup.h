#pragma once
#include <string>

#include "engine/draw/Texture.h"

namespace game {

/// Lets the player pass on a ready message with a picture.
class SharePopup : public Component {
public:
    std::string shareMessageKey;
    Ref<Texture> shareImage;

    void share();
};

}  // namespace game
