/*
 * Polls the input in each update and clicks the chosen button if that button is usable and the
 * input asks for it. The focus plays no part.
 */
#include "ui/input/ControllerActionButton.h"

#include "engine/input/Input.h"
#include "engine/interface/Button.h"
#include "ui/input/ControllerSupportManager.h"

namespace game {

COMPONENT(ControllerActionButton) {
    FIELD(ActionToPressButtonOn);
    FIELD(ButtonToActivate);
}

void ControllerActionButton::update() {
    if (ButtonToActivate && ButtonToActivate->isUsable() && isAskedFor()) ButtonToActivate->click();
}

bool ControllerActionButton::isAskedFor() const {
    switch (ActionToPressButtonOn) {
        case ControllerAction::AnyButton:  // a key that is still down from before counts, too
            return Input::anyKeyIsHeld() || (Input::activeController() && Input::activeController()->anyWasPressed());
        case ControllerAction::Fire:
        // Magnet listens to the Fire action as well, so both choices behave alike.
        case ControllerAction::Magnet:
            return ControllerSupportManager::instance()->PlayerActions->Fire.wasPressed;
        // The unused values never click.
        default:
            return false;
    }
}

}  // namespace game
