/*
 * Passes pointer and wheel input to the open carousel's input handler, choosing between worlds and
 * slots by the height of the pointer. Without an active handler the input is dropped.
 */
#include "screens/carousel/CarouselUIInputCapture.h"

#include "devtools/debug/DebugSettings.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/interface/Widgets.h"
#include "screens/carousel/CarouselInputHandler.h"

namespace game {

COMPONENT(CarouselUIInputCapture) {
    FIELD(yCutoffForNubbins);
    MESSAGE(panelDidMoveOut);
}

void CarouselUIInputCapture::route(const Pointer& pointer, Event high, Event low) const {
    if (!inputHandler || !inputHandler->isActive()) return;
    // On a screen 1000 high, y = 700 gives 0.7 and goes to the nubbins, y = 600 gives 0.6 and goes
    // to the characters. Each event is judged by its own position, so a drag may change sides on
    // its way.
    const bool isHigh = pointer.position.y / float(Screen::height()) > yCutoffForNubbins;
    (*inputHandler.*(isHigh ? high : low))(pointer);
}

void CarouselUIInputCapture::pointerDown(const Pointer& pointer) {
    route(pointer, &CarouselInputHandler::touchDownNubbins, &CarouselInputHandler::touchDownCharacters);
}

void CarouselUIInputCapture::pointerUp(const Pointer& pointer) {
    route(pointer, &CarouselInputHandler::touchUpNubbins, &CarouselInputHandler::touchUpCharacters);
}

void CarouselUIInputCapture::pointerDragged(const Pointer& pointer) {
    route(pointer, &CarouselInputHandler::handleDragNubbins, &CarouselInputHandler::handleDragCharacters);
}

void CarouselUIInputCapture::pointerExited(const Pointer& pointer) {
    // Leaving the area counts as letting go, except in full widescreen.
    if (!DebugSettings::fullWidescreenIsOn()) pointerUp(pointer);
}

void CarouselUIInputCapture::update() {
    const float steps = Input::wheel().y;
    // The wheel counts only if this object is the widget found under the mouse, not a button in
    // front of it.
    if (steps != 0 && inputHandler && inputHandler->isActive() &&
        Widgets::current().at(Input::mousePosition()) == &object())
        inputHandler->turnWheel(steps);
}

void CarouselUIInputCapture::panelDidMoveOut() {
    if (inputHandler && !inputHandler->isActive()) inputHandler = nullptr;  // else the next carousel has just opened
}

}  // namespace game
