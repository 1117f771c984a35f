#pragma once
#include "engine/core/Component.h"

namespace engine {
class RawImage;
}

namespace game {

/// Lets the repeating picture of a widget slide by.
class RawImageUVAnimator : public Component {
public:
    float tiles = 3;               // from top to bottom
    float xSpeed = 0, ySpeed = 1;  // pictures a second

    void start() override;
    void update() override;

private:
    Ref<RawImage> theImage;
};

}  // namespace game
