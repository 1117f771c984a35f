/*
 * Blinks a widget and shows a badge from the "BlinkyEquipButton" notification until the component
 * is disabled.
 */
#include "screens/carousel/EquipButtonBlinker.h"

#include "engine/interface/CanvasGroup.h"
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
    // The loop may have been stopped while the widget was invisible, and it would stay so.
    if (const Ref<CanvasGroup> group = blinking()) group->alpha = 1;
    NotificationServer::instance().removeObserver(&object(), "BlinkyEquipButton");
    if (badge) badge->setActive(false);
}

Ref<CanvasGroup> EquipButtonBlinker::blinking() const {
    return blinkObject ? blinkObject->component<CanvasGroup>() : nullptr;
}

void EquipButtonBlinker::startBlinking() {
    // Two loops at once would both toggle the same alpha.
    stopAll();
    if (badge) badge->setActive(true);
    run(blink());
}

/// It keeps its room all the while, else the text beside it would jump.
Routine EquipButtonBlinker::blink() {
    // The group is looked up anew on each pass, so the loop ends once it is gone. The test of
    // `fps` also guards the division below.
    while (blinking() && fps > 0) {
        blinking()->alpha = blinking()->alpha > 0 ? 0 : 1;
        co_await seconds(1 / fps);
    }
}

}  // namespace game
