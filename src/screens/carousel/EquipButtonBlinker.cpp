#include "screens/carousel/EquipButtonBlinker.h"

#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(EquipButtonBlinker) {
    FIELD(badge);
    FIELD(blinkObject);
    FIELD(fps);
}

void EquipButtonBlinker::enabled() {
    if (badge) badge->setActive(false);
    NotificationServer::instance().addObserver(*this, "BlinkyEquipButton", &EquipButtonBlinker::startBlinking);
}

void EquipButtonBlinker::disabled() {
    stopAll();
    NotificationServer::instance().removeObserver(&object(), "BlinkyEquipButton");
    if (badge) badge->setActive(false);
}

void EquipButtonBlinker::startBlinking() {
    stopAll();
    if (badge) badge->setActive(true);
    run(blink());
}

Routine EquipButtonBlinker::blink() {
    while (blinkObject && fps > 0) {
        blinkObject->setActive(!blinkObject->activeSelf());
        co_await seconds(1 / fps);
    }
}

}  // namespace game
