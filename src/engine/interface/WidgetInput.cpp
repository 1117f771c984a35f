/*
 * Reads touches, mouse and actions once a frame and passes them on to WidgetEvents. Pointers come
 * first, so a press that changes the selection counts for a submit or a move in the same frame.
 */
#include "engine/interface/WidgetInput.h"

#include <cmath>

#include "engine/input/Input.h"
#include "engine/input/InputAction.h"
#include "engine/interface/Overlay.h"
#include "engine/interface/WidgetEvents.h"

namespace engine {

COMPONENT(WidgetInput) {
    FIELD(allowsPointer);
    FRAME_ORDER(-1000);  // what a click changes counts for all others in this frame
}

namespace {

// Used for the mouse both when it is pressed, and so comes as a touch, and when it hovers, so that
// both feed the same pointer.
constexpr int kMouse = -1;

MoveDirection directionOf(Vector2 push) {
    // A push of (0.3, 0.3) is about 0.42 long and counts as none; (0.6, -0.3) goes right. An exact
    // diagonal goes up or down.
    if (push.length() < 0.5f) return MoveDirection::none;
    if (std::fabs(push.x) > std::fabs(push.y)) return push.x > 0 ? MoveDirection::right : MoveDirection::left;
    return push.y > 0 ? MoveDirection::up : MoveDirection::down;
}

}  // namespace

void WidgetInput::clearSelection() { WidgetEvents::select(nullptr); }

void WidgetInput::update() {
    WidgetEvents& events = WidgetEvents::current();
    feedPointers();
    if (submitAction && submitAction->wasPressed) events.submit();
    if (cancelAction && cancelAction->wasPressed) events.cancel();
    const MoveDirection direction = moveAction ? directionOf(moveAction->value()) : MoveDirection::none;
    // Moves once for each new direction, so a held stick does not run on. The direction is noted
    // even under external navigation, so giving control back does not set off a move.
    if (std::exchange(lastDirection_, direction) != direction && direction != MoveDirection::none &&
        !*externalNavigation)
        events.move(direction);
}

void WidgetInput::feedPointers() {
    WidgetEvents& events = WidgetEvents::current();
    bool mouseIsDown = false;
    for (const Touch& touch : Input::touches()) {
        const int id = touch.isMouse ? kMouse : touch.id;
        mouseIsDown |= touch.isMouse;
        const bool counts = allowsPointer || !touch.isMouse;
        // A mouse press made while the mouse does not count is remembered. If the button is still
        // down once it counts, the press begins then, at the present position.
        const bool begins = touch.phase == TouchPhase::began || (touch.isMouse && holdsBackPress_);
        if (touch.isMouse) holdsBackPress_ = begins && !counts;
        if (touch.phase == TouchPhase::cancelled) {
            events.pointerCancelled(id);
            continue;
        }
        if (begins && counts && !Overlay::covers(touch.position)) events.pointerDown(id, touch.position);
        // Told even if the mouse no longer counts, or a press from before would never end.
        if (touch.phase == TouchPhase::ended) events.pointerUp(id, touch.position, !touch.isMouse);
        if (touch.phase == TouchPhase::moved && counts) events.pointerMoved(id, touch.position);
    }
    if (!allowsPointer) return;
    const Vector2 mouse = Input::mousePosition();
    // A pressed mouse has already moved as a touch in the loop above.
    if (std::exchange(mouse_, mouse) != mouse && !mouseIsDown) events.pointerMoved(kMouse, mouse);
    if (Input::wheel().y != 0) events.wheelTurned(mouse, Input::wheel().y);
}

}  // namespace engine
