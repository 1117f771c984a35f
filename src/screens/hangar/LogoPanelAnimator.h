#pragma once
#include "engine/interface/WidgetRect.h"

namespace game {

/// The flat title on a panel. After a run it glides to its place above the hangar.
class LogoPanelAnimator : public Component {
public:
    float lerpTime = 0.5f;                                          // seconds
    float startFitoutOffset = 0.1f, normalizedFitoutOffset = 0.1f;  // in heights of the canvas, from its middle
    Ref<WidgetRect> rootCanvas;
    Ref<SceneObject> logo;
    bool animateLogo = true;

    void start() override;
    void panelWillMoveIn();

private:
    void logoShouldAnimate() { animateLogo = true; }
    void logoShouldNotAnimate() { animateLogo = false; }
    void glide();
};

}  // namespace game
