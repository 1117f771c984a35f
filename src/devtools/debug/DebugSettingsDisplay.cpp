#include "devtools/debug/DebugSettings.h"
#include "engine/data/Preferences.h"
#include "foundation/NotificationServer.h"

namespace game {

bool DebugSettings::fullWidescreenIsOn() { return engine::preferences().getInt("fullWidescreenMode", 1) == 1; }

void DebugSettings::toggleFullWidescreen() {
    engine::preferences().setInt("fullWidescreenMode", fullWidescreenSafeCheck() ? 0 : 1);
    post("CameraPositionWasChanged");
}

}  // namespace game
