/*
 * Shows or hides its object by the operating system it runs on. The check starts when the
 * component is created and again when its panel is about to move in; both go through Check in the
 * base class to Activate.
 */
#include "ui/editions/ActivateOnPlatforms.h"

#include "engine/data/PlatformFacts.h"

namespace game {

COMPONENT(ActivateOnPlatforms) {
    BASE(ActivationSwitch);
    FIELD(macOSPlayer);
    FIELD(windowsPlayer);
    FIELD(iosPlayer);
    FIELD(androidPlayer);
    FIELD(webPlayer);
}

void ActivateOnPlatforms::Activate() {
    switch (platformFacts().platform) {
        case Platform::macos:
            return show(macOSPlayer);
        case Platform::windows:
            return show(windowsPlayer);
        case Platform::ios:
            return show(iosPlayer);
        case Platform::android:
            return show(androidPlayer);
        case Platform::web:
            return show(webPlayer);
        default:
            // This keeps the state as it is, but for a hidden object show still sends
            // cancelMoveIn.
            return show(object().activeSelf());
    }
}

}  // namespace game
