/*
 * Records at start the screen size and a viewport that covers the whole screen, as values shared
 * by all instances.
 */
#include "ui/display/WidescreenUIMask.h"

#include <string>

#include "engine/draw/Screen.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(WidescreenUIMask) {
    FIELD(maxAspect);
    FIELD(paddingProportion);
}

void WidescreenUIMask::start() {
    uiPixelSize = Screen::size();
    viewportRect = Rect{0, 0, 1, 1};
    ZDebug::Log("UI pixel size: ", Screen::width(), " x ", Screen::height());
}

}  // namespace game
