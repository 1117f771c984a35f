/*
 * Looks its component up anew at each call, so the size follows the root rectangle; callers get
 * whole units, cut down.
 */
#include "ui/display/ScreenResolution.h"

#include "engine/core/World.h"
#include "engine/draw/Screen.h"

namespace game {

COMPONENT(ScreenResolution) { FIELD(rootUIRect); }

Vector2 ScreenResolution::size() {
    const Ref<ScreenResolution> known = findComponent<ScreenResolution>();
    return known && known->rootUIRect ? known->rootUIRect->size() : Screen::size();
}

}  // namespace game
