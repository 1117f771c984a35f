/*
 * Each update projects the corners of targetRect through rectCam and sets the viewport of its own
 * camera to the box around them, in fractions of the screen.
 */
#include "ui/display/AlignViewportWithRectTransform.h"

#include <algorithm>

#include "engine/draw/Screen.h"

namespace game {

COMPONENT(AlignViewportWithRectTransform) {
    FIELD(targetRect);
    FIELD(rectCam);
}

void AlignViewportWithRectTransform::update() {
    const Vector2 screen = Screen::size();
    if (!targetRect || !rectCam || screen.x <= 0 || screen.y <= 0) return;
    Vector2 low{1, 1}, high;
    for (const Vector3& corner : targetRect->worldCorners()) {
        const Vector3 pixel = rectCam->worldToScreen(corner);
        // On a screen 1000 pixels wide, corners at 200 and 600 give 0.2 and 0.6, so the viewport
        // starts at 0.2 and is 0.4 wide.
        const float x = pixel.x / screen.x, y = pixel.y / screen.y;
        low = {std::min(low.x, x), std::min(low.y, y)};
        high = {std::max(high.x, x), std::max(high.y, y)};
    }
    object().component<Camera>()->viewport = {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace game
