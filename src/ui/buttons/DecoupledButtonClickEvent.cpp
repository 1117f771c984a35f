/*
 * Posts notification for a pointer click or a submit, both by way of submitted, once the deaf time
 * that panelWillMoveIn starts is over.
 */
#include "ui/buttons/DecoupledButtonClickEvent.h"

#include "engine/interface/Selectable.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(DecoupledButtonClickEvent) {
    FIELD(notification);
    FIELD(deafFor);
    MESSAGE(panelWillMoveIn);
}

void DecoupledButtonClickEvent::panelWillMoveIn() { heedsFrom_ = Time::now + double(deafFor); }

void DecoupledButtonClickEvent::submitted() {
    if (Time::now < heedsFrom_) return;
    // Without a Selectable there is nothing that could forbid the click, so it counts.
    const Ref<Selectable> button = object().component<Selectable>();
    if (!button || button->isUsable()) post(notification, *this);
}

}  // namespace game
