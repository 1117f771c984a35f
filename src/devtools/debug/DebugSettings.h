#pragma once

namespace game {

/// What only those who make the game can change, and the desktop's choice of display.
class DebugSettings {
public:
    /// The play field fills a wide window; else it stands in a cockpit.
    static bool fullWidescreenIsOn();
    /// What the player has chosen, whatever shape the window has now.
    static bool fullWidescreenSafeCheck();
    static void toggleFullWidescreen();
    /// Everybody starts in full widescreen once, whatever an older version has stored.
    static void checkWidescreenModeReset();
};

}  // namespace game
