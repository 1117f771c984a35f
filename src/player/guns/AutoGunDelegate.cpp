/*
 * Turns the gun's start, coming end and stop into messages for delegateObject. restart does not
 * call the base version, so no firing loop runs; it activates the delegate before telling it, and
 * stop does not deactivate it.
 */
#include "player/guns/AutoGunDelegate.h"

namespace game {

COMPONENT(AutoGunDelegate) {
    BASE(AutoGun);
    FIELD(delegateObject);
}

void AutoGunDelegate::gunWillPowerdown(float seconds) { delegateObject->send("autogunWillStop", seconds); }

void AutoGunDelegate::stop() {
    AutoGun::stop();
    delegateObject->send("autogunDidStop");
}

void AutoGunDelegate::restart() {
    stopAll();
    delegateObject->setActive(true);
    delegateObject->send("autogunDidStart");
}

}  // namespace game
