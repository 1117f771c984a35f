#include "ui/input/UIEventCollector.h"

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/interface/WidgetEvents.h"
#include "engine/physics/Physics.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(UIEventCollector) { FIELD(eventCollector); }

Ref<TouchEventCollector> UIEventCollector::collector() {
    if (!eventCollector) eventCollector = findComponent<TouchEventCollector>();
    return eventCollector;
}

void UIEventCollector::touchIfUp() {
    if (collector()) eventCollector->pointerDidMove();
}

/// An eager finger is down before this panel has come, or lands on one that is leaving. It starts no flight, though.
void UIEventCollector::update() {
    const Ref<GameController> game = GameController::instance();
    if (game && game->playerIsActive) WidgetEvents::current().takeIdlePointers(object());
}

void UIEventCollector::pointerDown(const Pointer&) {
    if (collector()) eventCollector->touchDown();
}

void UIEventCollector::pointerUp(const Pointer&) {
    if (collector()) eventCollector->touchUp();
}

void UIEventCollector::pointerExited(const Pointer&) {
    if (collector()) eventCollector->touchUp();
}

void UIEventCollector::pointerDragged(const Pointer&) { touchIfUp(); }

void UIEventCollector::moved(MoveDirection) { touchIfUp(); }

}  // namespace game
