/*
 * Turns a click or a submit into a posted notification, unless a Selectable on the same object is
 * not usable.
 */
#include "ui/layout/DecoupledButtonClickEvent.h"

#include "engine/interface/Selectable.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(DecoupledButtonClickEvent) { FIELD(notification); }

void DecoupledButtonClickEvent::submitted() {
    const Ref<Selectable> button = object().component<Selectable>();
    if (!button || button->isUsable()) post(notification, *this);
}

}  // namespace game
