/*
 * Puts itself between a button and its click calls. start moves the button's calls into
 * theButtonEvent and leaves one call to buttonWasPressed, which passes a press on unless it
 * follows too soon.
 */
#include "ui/buttons/ButtonDebouncer.h"

#include <utility>

#include "engine/interface/Button.h"

namespace game {

COMPONENT(ButtonDebouncer) {
    FIELD(debounceTime);
    MESSAGE(buttonWasPressed);
}

void ButtonDebouncer::start() {
    theButtonEvent =
        std::exchange(object().component<Button>()->clicks, CallList{{Call{object(), "buttonWasPressed", {}}}});
}

void ButtonDebouncer::buttonWasPressed() {
    if (Time::sinceSceneLoaded() - lastClickedTime < double(debounceTime)) return;
    // Only a press that passes moves the time: with 0.5 seconds, of presses at 1.0, 1.3 and 1.6
    // the first and last count.
    lastClickedTime = Time::sinceSceneLoaded();
    theButtonEvent();
}

}  // namespace game
