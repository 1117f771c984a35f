#include "progression/rewards/BurstOverlay.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"
#include "engine/interface/RawImage.h"

namespace game {

COMPONENT(BurstOverlay) {
    FIELD(theCamera);
    FIELD(image);
}

void BurstOverlay::enabled() {
    if (theCamera && image) image->texture = fitToScreen(*theCamera);
}

Ref<RenderTexture> BurstOverlay::fitToScreen(Camera& camera) {
    const int width = std::max(Screen::width(), 1), height = std::max(Screen::height(), 1);
    if (!camera.target) camera.target = RenderTexture::make(width, height);
    camera.target->size = {float(width), float(height)};
    return camera.target;
}

}  // namespace game
