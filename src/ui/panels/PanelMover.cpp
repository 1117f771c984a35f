/*
 * Brings a panel in and out by sliding or fading, and broadcasts a will and a did message around
 * each move. Three flags hold the state: `panelIsIn`, `onTheWayIn` and `onTheWayOut`. `park` and
 * `unpark` switch at once and serve outside play, while the move methods animate, first stopping
 * what runs so that a move can be turned round halfway. `bootstrap` must come before any fade, as
 * it reads the alpha that fades return to.
 */
#include "ui/panels/PanelMover.h"

#include <stdexcept>

#include "engine/interface/Canvas.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/debug/ZDebug.h"
#include "ui/panels/PanelMoverFollower.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(PanelMover) {
    FIELD(moveInTransitionType);
    FIELD(moveInCurve);
    FIELD(moveOutTransitionType);
    FIELD(moveOutCurve);
    FIELD(moveInSound);
    FIELD(moveOutSound);
    FIELD(easeIn);
    FIELD(easeOut);
    FIELD(offscreenDistanceFactor);
    FIELD(showPosition);
    FIELD(rootCanvas);
    FIELD(sticky);
    ANSWER(movePanelIn, self.movePanelIn());
    ANSWER(movePanelOut, self.movePanelOut());
    MESSAGE(movePanelOutIfItIsntAlready);
    MESSAGE(cancelMoveIn);
    HEARS_WHILE_HIDDEN();
}

void PanelMover::bootstrap() {
    forcePark();
    // The alpha at rest; a canvas group, where there is one, overrides the graphic's.
    if (const Ref<Graphic> graphic = object().component<Graphic>()) startingAlpha = graphic->color.a;
    canvasGroup = object().component<CanvasGroup>();
    if (canvasGroup) startingAlpha = canvasGroup->alpha;
}

void PanelMover::tell(const char* message) {
    if (World::current().isPlaying) object().broadcast(message);
}

// --- At once

void PanelMover::park() {
    if (!panelIsIn) return;
    tell("panelWillMoveOut");
    object().setLocalPosition(offscreenPosition(moveOutTransitionType));
    panelIsIn = onTheWayIn = onTheWayOut = false;
    tell("panelDidMoveOut");
    // Hidden last, so the messages go out while the object is still active.
    object().setActive(false);
}

void PanelMover::forcePark() {
    // Makes `park` go through even for a panel that counts as out, such as one that has not moved
    // yet.
    panelIsIn = true;
    park();
}

void PanelMover::unpark() {
    object().setActive(true);
    tell("panelWillMoveIn");
    object().setLocalPosition(showPosition);
    panelIsIn = true;
    onTheWayIn = onTheWayOut = false;
    tell("panelDidMoveIn");
}

// --- In

void PanelMover::movePanelIn() {
    if (World::current().isPlaying)
        movePanelIn(nullptr);
    else
        unpark();
}

void PanelMover::movePanelInAfterDelay(float delay) {
    if (!World::current().isPlaying) return unpark();
    // Drops a running move or an earlier wait, so that only this one remains.
    stopAll();
    later("movePanelIn", delay);
}

void PanelMover::movePanelIn(Completion completion) {
    // A suppression holds for one second and swallows one call. Asked for at 10.0, it stops a
    // move-in at 10.6, and the next call goes through, since -1 no longer passes the test.
    if (lastSuppressMoveInTime > float(Time::now) - 1) {
        lastSuppressMoveInTime = -1;
        return;
    }
    stopAll();
    // Cleared before the message goes out, so that only a cancel made in answer to it counts
    // below.
    lastChanceCancel = false;
    if (panelIsIn && !onTheWayOut) return;
    panelIsIn = onTheWayOut = false;  // or a second call would stop it halfway, taking it to be in

    const bool fades = moveInTransitionType == PanelTransitionType::fadeIn;
    if (fades)
        prepareFadeIn();
    else if (moveOutTransitionType == PanelTransitionType::fadeIn)
        setAlpha(startingAlpha);  // it has faded away last time
    object().setActive(true);
    tell("panelWillMoveIn");
    // The object is already active here, so it has to be parked again.
    if (lastChanceCancel) return forcePark();

    onTheWayIn = true;
    const Vector3 from = fades ? showPosition : offscreenPosition(moveInTransitionType);
    object().setLocalPosition(from);
    SoundController::playSoundEvent(moveInSound);
    AnimationHelper::lerpMe(
        this, easeIn, AnimationHelper::curveWithType(moveInCurve),
        [this, fades, from](float value) {
            // Alpha is clamped but the position is not, so a curve that overshoots can carry a
            // sliding panel past its place and back.
            if (fades)
                setAlpha(std::clamp(value, 0.0f, 1.0f) * startingAlpha);
            else
                object().setLocalPosition(AnimationHelper::lerpNoClamp(from, showPosition, value));
        },
        [this, fades, completion = std::move(completion)] {
            // The flags are set before the message, so listeners find the panel in.
            panelIsIn = true;
            onTheWayIn = false;
            if (fades) setAlpha(startingAlpha);
            object().setLocalPosition(showPosition);
            tell("panelDidMoveIn");
            if (completion) completion();
        });
}

void PanelMover::prepareFadeIn() {
    if (object().component<Graphic>()) ZDebug::Log("FOUND GRAPHIC: ", object().name);
    setAlpha(0);
}

// Without a canvas group, a panel that fades needs a `Graphic` on its own object.
float PanelMover::alpha() const { return canvasGroup ? canvasGroup->alpha : object().component<Graphic>()->color.a; }

void PanelMover::setAlpha(float alpha) {
    if (canvasGroup)
        canvasGroup->alpha = alpha;
    else
        object().component<Graphic>()->setAlpha(alpha);
}

// --- Out

void PanelMover::movePanelOut() {
    if (World::current().isPlaying)
        movePanelOut(nullptr);
    else
        park();
}

void PanelMover::movePanelOut(Completion completion) {
    // Suppression concerns visible panels only; a hidden one goes on, to have its delayed move-in
    // cancelled.
    if (object().isActive() && moveOutIsSuppressed()) return;
    cancelLater("movePanelIn");  // or it would come when nobody wants it any more
    if (!object().isActive()) return;
    // Must be read before the flags change below.
    const bool isOnTheWay = onTheWayIn || onTheWayOut;
    onTheWayIn = false;
    onTheWayOut = true;
    stopAll();
    tell("panelWillMoveOut");

    const bool fades = moveOutTransitionType == PanelTransitionType::fadeIn;
    // With a resting alpha of 0.8, a panel caught at 0.2 fades on from 0.2.
    const float opaque = fades && isOnTheWay ? alpha() : startingAlpha;  // or it would flash
    if (fades) {
        setAlpha(opaque);
        object().setLocalPosition(showPosition);
    }
    // A slide starts where the panel stands now, even halfway in. A fade uses `to` only at its
    // end, when the panel can no longer be seen.
    const Vector3 from = object().localPosition(), to = offscreenPosition(moveOutTransitionType);
    SoundController::playSoundEvent(moveOutSound);
    AnimationHelper::lerpMe(
        this, easeOut, AnimationHelper::curveWithType(moveOutCurve),
        [this, fades, opaque, from, to](float value) {
            if (fades)
                setAlpha(opaque * (1 - std::clamp(value, 0.0f, 1.0f)));
            else
                object().setLocalPosition(AnimationHelper::lerpNoClamp(from, to, value));
        },
        [this, fades, to, completion = std::move(completion)] {
            // After a fade, listeners to `panelDidMoveOut` find the flags already cleared; after a
            // slide they are cleared only once the message is out.
            if (fades) {
                panelIsIn = onTheWayOut = false;
                setAlpha(0);
            }
            object().setLocalPosition(to);
            tell("panelDidMoveOut");
            panelIsIn = onTheWayOut = false;
            if (completion) completion();
            // Comes after the message and the completion, so both still meet an active object.
            object().setActive(false);
        });
}

void PanelMover::movePanelOutIfItIsntAlready() {
    if (panelIsIn) movePanelOut();
}

// A suppression holds for half a second and is used up by the first call, but the frame is noted,
// so that further calls in that same frame are swallowed too.
bool PanelMover::moveOutIsSuppressed() {
    if (lastSuppressMoveOutTime > float(Time::now) - 0.5f) {
        lastSuppressMoveOutTime = -1;
        lastSuppressedMoveOutFrame = int(Time::frame);
    }
    return lastSuppressedMoveOutFrame == int(Time::frame);
}

void PanelMover::suppressNextMoveIn() { lastSuppressMoveInTime = float(Time::now); }

void PanelMover::suppressNextMoveOut() {
    lastSuppressMoveOutTime = float(Time::now);
    // Passed on to the led panels and from them to theirs, so the chain must not form a ring, or
    // this would never end.
    for (const PanelMoverFollower* follower : object().componentsOf<PanelMoverFollower>())
        if (follower->panelToLead) follower->panelToLead->suppressNextMoveOut();
}

// --- Places

Vector3 PanelMover::offscreenPosition(PanelTransitionType type) {
    if (!rootCanvas) findRootCanvas();
    // Counted from the parent's origin, not from `showPosition`: a canvas 1000 wide with a factor
    // of 1.5 gives x = -1500 on the left and 1500 on the right.
    const Vector2 distance = rootCanvas->size() * offscreenDistanceFactor;
    switch (type) {
        case PanelTransitionType::fromLeft:
            return {-distance.x, showPosition.y, showPosition.z};
        case PanelTransitionType::fromBottom:
            return {showPosition.x, -distance.y, showPosition.z};
        case PanelTransitionType::fromTop:
            return {showPosition.x, distance.y, showPosition.z};
        // Everything else goes to the right, `fadeIn` included.
        default:
            return {distance.x, showPosition.y, showPosition.z};
    }
}

void PanelMover::grabShowPosition() { showPosition = object().localPosition(); }

void PanelMover::findRootCanvas() {
    const Ref<Canvas> canvas = Canvas::rootOf(object());
    // Without a canvas there is no size to reckon with, so the error names the panel's path.
    if (!canvas) throw std::runtime_error("the panel " + object().path() + " stands on no canvas");
    rootCanvas = canvas->rect();
}

}  // namespace game
