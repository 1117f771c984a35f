#pragma once

namespace game {

/// What only those who make the game can change, and the desktop's choice of display.
class DebugSettings {
public:
    /// The play field fills a wide window; else it stands in a cockpit.
    static bool fullWidescreenIsOn();
    static bool fullWidescreenSafeCheck() { return fullWidescreenIsOn(); }
    static void toggleFullWidescreen();
};

}  // namespace game
