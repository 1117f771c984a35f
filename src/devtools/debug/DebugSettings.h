#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Label;
}

namespace game {

class CharacterMeta;

/// What the buttons of the developer panel do (cheats and resets in DebugSettingsCheats.cpp), and the desktop's choice
/// of display, which is everybody's (in DebugSettingsDisplay.cpp).
class DebugSettings : public Component {
public:
    std::vector<Ref<SceneObject>> uiToggles;  // what `toggleUI` and `justTerrain` hide
    std::vector<Ref<SceneObject>> fitoutUI;   // hidden while the pilots parade
    float timeBetweenPilotsLooping = 0.2f;    // seconds
    Vector3 newCamPos;                        // for the parade
    Ref<Label> widescreenToggleLabel;

    // --- The choice of display
    /// The play field fills a wide window; else it stands in a cockpit.
    static bool fullWidescreenIsOn();
    /// What the player has chosen, whatever shape the window has now.
    static bool fullWidescreenSafeCheck();
    static void toggleFullWidescreen();
    /// Everybody starts in full widescreen once, whatever an older version has stored.
    static void checkWidescreenModeReset();
    void updateDebugOptions();

    // --- Cheats
    void addCoins(int coins);
    void addTickets(int tickets);
    void addXP(int xp);
    void clearXP();
    void resetLevel();
    /// Until the program ends.
    void unlockAll();
    void unlockStandard();
    void unlockStandardGold();
    void godMode();
    void addLifeToPlayer();
    void completeDailyMission();
    void failDailyMission();

    // --- The trusted clock
    void shiftTime(int seconds);
    void shiftFourWeeks(int direction);
    void resetDebugCloudTime();

    // --- Resets. The last two end the program.
    void resetPilots();
    void ResetDailyMissions();
    void ResetAchievements();
    void resetKeysToFalse();
    void clearCloud();
    void ResetAll();

    // --- For showing and filming
    void toggleMusic();
    void toggleUI();
    /// For 15 seconds. What `toggleUI` hides stays hidden afterwards.
    void justTerrain();
    void loopThroughPilots() { run(parade()); }
    /// Into the data folder; then back to the hangar.
    void photographPanels();
    void hideDebugPanel();
    void autoplay();
    void showDebugAd();
    void showDebugInterstitial();

private:
    /// None, and an error that ends in these words, when there is no current pilot.
    static CharacterMeta* pilotInOrderTo(const std::string& purpose);
    static void leavePause();
    static void logTime();
    static void askCloudsToClear();
    Routine parade();
    void showHangarInterface(bool shown);

    bool uiToggle = false;  // what the next `toggleUI` does
};

}  // namespace game
