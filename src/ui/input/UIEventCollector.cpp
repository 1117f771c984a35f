/*
 * Hands the pointer events of its panel to the TouchEventCollector and drops presses and lifts of
 * a finger while another one flies. While the player is active, it also asks in each update for
 * pointers that are idle.
 */
#include "ui/input/UIEventCollector.h"

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/interface/WidgetEvents.h"
#include "engine/physics/Physics.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(UIEventCollector) { FIELD(eventCollector); }

// Callers test the result, since the search may find nothing, and then use eventCollector, which
// this call has filled.
Ref<TouchEventCollector> UIEventCollector::collector() {
    if (!eventCollector) eventCollector = findComponent<TouchEventCollector>();
    return eventCollector;
}

/// An eager finger is down before this panel has come, or lands on one that is leaving. It starts no flight, though.
void UIEventCollector::update() {
    const Ref<GameController> game = GameController::instance();
    if (game && game->playerIsActive) WidgetEvents::current().takeIdlePointers(object());
}

void UIEventCollector::pointerDown(const Pointer& pointer) {
    if (collector() && !eventCollector->anotherFingerFlies(pointer.id)) eventCollector->touchDown(pointer.id);
}

// Leaving the panel counts as a lift. The finger that pressed a button meanwhile does not end the
// flight of the other.
void UIEventCollector::lift(const Pointer& pointer) {
    if (collector() && !eventCollector->anotherFingerFlies(pointer.id)) eventCollector->touchUp();
}

void UIEventCollector::pointerUp(const Pointer& pointer) { lift(pointer); }
void UIEventCollector::pointerExited(const Pointer& pointer) { lift(pointer); }

void UIEventCollector::pointerDragged(const Pointer& pointer) {
    // No question about another finger is needed here: anotherFingerFlies can be true only while
    // touchIsDown is.
    if (collector() && !eventCollector->touchIsDown) eventCollector->touchDown(pointer.id);
}

void UIEventCollector::moved(MoveDirection) {
    if (collector()) eventCollector->pointerDidMove();
}

}  // namespace game
