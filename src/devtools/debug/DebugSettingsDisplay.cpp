/*
 * Stores the player's choice of full widescreen and answers whether the mode applies now. The
 * choice is one integer in the preferences, 1 for on, and a second key marks that the one-time
 * reset is done. `fullWidescreenIsOn` goes by window, platform and cockpit, while
 * `fullWidescreenSafeCheck` reads the stored choice.
 */
#include "config/EnvironmentController.h"
#include "devtools/debug/DebugSettings.h"
#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Screen.h"
#include "foundation/NotificationServer.h"
#include "screens/cockpit/Cockpit.h"

namespace game {

namespace {

constexpr const char* kWidescreenKey = "fullWidescreenMode";

// The default of 1 means that a player who has never chosen counts as having it on.
bool widescreenIsChosen() { return preferences().getInt(kWidescreenKey, 1) == 1; }

}  // namespace

bool DebugSettings::fullWidescreenIsOn() {
    // So this question can write to the preferences, the first time it is asked.
    checkWidescreenModeReset();
    // What is chosen counts from the next start on.
    return Screen::width() > Screen::height() && EnvironmentController::isPCversion() && !*Cockpit::visible;
}

bool DebugSettings::fullWidescreenSafeCheck() { return !platformFacts().isMobile() && widescreenIsChosen(); }

void DebugSettings::toggleFullWidescreen() {
    // The negated bool is stored as a number: 1 becomes 0, and anything else becomes 1.
    preferences().setInt(kWidescreenKey, !widescreenIsChosen());
    post("CameraPositionWasChanged");
}

void DebugSettings::checkWidescreenModeReset() {
    constexpr const char* kMark = "haveresetwidescreenmode01";
    // Once the mark is there, the player's later choices are left alone.
    if (preferences().has(kMark)) return;
    preferences().setInt(kMark, 1);
    preferences().setInt(kWidescreenKey, 1);
}

}  // namespace game
