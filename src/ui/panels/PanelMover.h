#pragma once
#include <functional>

#include "engine/interface/WidgetHandlers.h"
#include "foundation/AnimationHelper.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class CanvasGroup;
class Graphic;
class WidgetRect;
}  // namespace engine

namespace game {

/// Where a panel comes from and goes to; `fadeIn` for the way out is a fade-out.
ENUM(PanelTransitionType, none, fromTop, fromBottom, fromLeft, fromRight, fadeIn);

/// Makes an object a panel: it waits off the screen, slides or fades in, and leaves again. All that is on the panel and
/// below it hears "panelWillMoveIn", "panelDidMoveIn", "panelWillMoveOut" and "panelDidMoveOut".
class PanelMover : public Component, public ClickGate {
public:
    using Completion = std::function<void()>;

    PanelTransitionType moveInTransitionType = PanelTransitionType::fromBottom;
    AnimationCurveType moveInCurve = AnimationCurveType::easeInEaseOut;
    PanelTransitionType moveOutTransitionType = PanelTransitionType::fromBottom;
    AnimationCurveType moveOutCurve = AnimationCurveType::easeInEaseOut;
    SoundEventType moveInSound = SoundEventType::none, moveOutSound = SoundEventType::none;
    float easeIn = 0.35f, easeOut = 0.35f;  // seconds
    float offscreenDistanceFactor = 2;      // sizes of the root canvas
    Vector3 showPosition;                   // local, when it is in
    Ref<WidgetRect> rootCanvas;
    bool panelIsIn = false;
    bool sticky = false;  // stays when the screen is cleared
    int index = -1;       // in the registry
    float startingAlpha = 1;
    float lastSuppressMoveOutTime = -1, lastSuppressMoveInTime = -1;
    int lastSuppressedMoveOutFrame = -1;
    Ref<CanvasGroup> canvasGroup;
    bool onTheWayIn = false, onTheWayOut = false;
    bool lastChanceCancel = false;

    void bootstrap();
    void movePanelIn();
    void movePanelIn(Completion completion);
    void movePanelInAfterDelay(float delay);
    void movePanelOut();
    void movePanelOut(Completion completion);
    void movePanelOutIfItIsntAlready();
    /// At once, without a move.
    void park();
    void forcePark();
    void unpark();

    /// The next move in does not happen, if it is asked for within a second.
    void suppressNextMoveIn();
    /// Ignores the next move out, if it is asked for within half a second, and all others in its frame.
    void suppressNextMoveOut();
    /// For listeners that hear "panelWillMoveIn" and want to prevent it.
    void cancelMoveIn() { lastChanceCancel = true; }

    /// The buttons of a panel that is leaving belong to a screen that is over.
    bool isShut() const override { return onTheWayOut; }

    Vector3 offscreenPosition(PanelTransitionType type);
    void grabShowPosition();
    void findRootCanvas();

private:
    void tell(const char* message);
    void prepareFadeIn();
    float alpha() const;
    void setAlpha(float alpha);
    bool moveOutIsSuppressed();
};

}  // namespace game
