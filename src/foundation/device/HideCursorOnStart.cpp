/*
 * Hides the mouse pointer when the component starts.
 */
#include "foundation/device/HideCursorOnStart.h"

#include "engine/draw/Screen.h"

namespace game {

COMPONENT(HideCursorOnStart) {}

void HideCursorOnStart::start() { Screen::showPointer(false); }

}  // namespace game
