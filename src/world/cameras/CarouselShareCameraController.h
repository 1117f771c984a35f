#pragma once
#include "engine/core/Component.h"
#include "engine/draw/RenderTexture.h"

namespace game {

/// Stands in for the camera that photographs the pilot on the carousel.
class CarouselShareCameraController : public Component {
public:
    Ref<RenderTexture> shareTexture;
};

}  // namespace game
