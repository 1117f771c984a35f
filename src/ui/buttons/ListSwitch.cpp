/*
 * While the switch is selected, turns a change of navigation direction into a submit of prev or
 * next. It asks the controller manager on each update and reacts only to a change, so a held
 * direction does not repeat.
 */
#include "ui/buttons/ListSwitch.h"

#include "engine/interface/WidgetEvents.h"
#include "ui/input/ControllerSupportManager.h"

namespace game {

COMPONENT(ListSwitch) {
    BASE(Selectable);
    FIELD(verticalAxis);
    FIELD(prev);
    FIELD(next);
}

void ListSwitch::update() {
    if (!isSelected()) return;
    const Ref<ControllerSupportManager> controllers = ControllerSupportManager::instance();
    if (!controllers || !controllers->navDirectionChanged()) return;
    const MoveDirection way = controllers->currentNavDirection();
    Ref<Button> button;
    // Down or left leads to prev, up or right to next; a direction across the axis leaves button
    // null.
    if (way == (verticalAxis ? MoveDirection::down : MoveDirection::left)) button = prev;
    if (way == (verticalAxis ? MoveDirection::up : MoveDirection::right)) button = next;
    if (button && button->isInteractable()) WidgetEvents::submit(&button->object());
}

}  // namespace game
