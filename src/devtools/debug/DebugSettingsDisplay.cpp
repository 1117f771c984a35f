#include "devtools/debug/DebugSettings.h"
#include "engine/data/Preferences.h"

namespace game {

bool DebugSettings::fullWidescreenIsOn() { return engine::preferences().getInt("fullWidescreenMode", 1) == 1; }

}  // namespace game
