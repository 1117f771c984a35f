/*
 * Enables a picture while the input family is anything but mouse or touch. It observes the manager
 * from the moment it comes into view until it is disabled.
 */
#include "ui/input/ControllerActionImage.h"

#include "ui/input/ControllerSupportManager.h"

namespace game {

COMPONENT(ControllerActionImage) { FIELD(ControllerImageToShow); }

void ControllerActionImage::enabled() {
    const auto follow = [this](InputType family) {
        if (ControllerImageToShow) ControllerImageToShow->setEnabled(family != InputType::MouseOrTouch);
    };
    if (const auto controls = findComponent<ControllerSupportManager>()) controls->observeInputType(*this, follow);
    // The observer is there for later changes; this call sets the picture for the present family,
    // even where no manager is found.
    follow(ControllerSupportManager::family());
}

void ControllerActionImage::disabled() {
    // The manager is gone already when the game ends.
    if (const auto controls = findComponent<ControllerSupportManager>()) controls->forgetInputType(*this);
}

}  // namespace game
