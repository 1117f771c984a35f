#include "world/sky/BackdropCam.h"

#include <algorithm>

#include "engine/interface/Canvas.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/AnimationHelper.h"
#include "foundation/OnlyOne.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(BackdropCam) {
    FIELD(camBackdrops);
    FIELD(leftEdge);
    FIELD(rightEdge);
    FIELD(canvas);
}

Ref<BackdropCam> BackdropCam::theCamera() { return findComponent<BackdropCam>(); }

Ref<SceneObject> BackdropCam::GetCamBackdrop(std::string_view name) const {
    const auto found = std::ranges::find_if(camBackdrops, [&](const auto& each) { return each && each->name == name; });
    return found == camBackdrops.end() ? nullptr : *found;
}

void BackdropCam::SetEdgePoints(float left, float right) {
    // The canvas takes on a new screen size only after this frame.
    AnimationHelper::playOnNextFrame(this, [this, left, right] {
        if (!canvas) return;
        canvas->object().setActive(left > 0 || right < 1);  // else nobody would see what it draws
        canvas->fit();                                      // it may have slept while the window changed
        const float width = canvas->rect().width();
        if (leftEdge) leftEdge->setAnchoredPosition({width * left, 0});
        if (rightEdge) rightEdge->setAnchoredPosition({width * right, 0});
        ZDebug::Log("Cam backdrop edge points: ", left, ", ", right, "; canvas width: ", width);
    });
}

}  // namespace game
