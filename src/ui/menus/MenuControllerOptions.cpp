// The options. Of the buttons that share a row, the one shows that tells how things are; pressing it changes them.
#include "engine/data/Preferences.h"
#include "engine/interface/Slider.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/ShowAll.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"
#include "world/LODController.h"
#include "world/sound/SoundController.h"

namespace game {

namespace {

// The slider's display and setControllerSensitivity share this key, so what one stores the other
// reads.
constexpr const char* kSensitivityKey = "controllerSensitivity";

// Out-of-range values are replaced, not clamped: 0.4 and 1.6 both come back as 1, while 1.5 stays
// 1.5. A NaN fails the comparisons and becomes 1 too.
float soundSensitivity(float wanted) { return wanted >= 0.45f && wanted <= 1.55f ? wanted : 1; }

}  // namespace

// The flag has to be settled before composeOptions, because showScreenWithName at its end picks
// the back button by it. That function also raises the flag again if the hangar's bottom buttons
// are showing.
void MenuController::showOptions() {
    visitedOptionsFromFitout = false;
    composeOptions();
}

void MenuController::showOptionsFromFitout() {
    visitedOptionsFromFitout = true;
    composeOptions();
}

// The rows are brought in line with the stored values before the screen is asked for, so it comes
// in with the right buttons. The sound row is left to the observers of the notification.
void MenuController::composeOptions() {
    hidePilotPanels();
    post("SoundOptionButtonsShouldShow");
    updateShakeDisplay();
    updateGoldModeDisplay();
    updateControlDisplay();
    updateExplosionQualityDisplay();
    updateDifficultyDisplay();
    updateSensitivityDisplay();
    showScreenWithName("Options");
}

// Goes through the same entry as before, so a detour to a page below the options keeps the way
// back to the hangar.
void MenuController::backToOptions() {
    if (visitedOptionsFromFitout)
        showOptionsFromFitout();
    else
        showOptions();
}

void MenuController::backFromOptions() {
    saveChoices();
    showOffersFromFreeGift();
}

void MenuController::backToFitoutFromOptions() {
    saveChoices();
    // After a death the hangar is reached through showFitoutAfterRestart; otherwise the panels are
    // cleared here and runFitOut follows.
    if (GameController::instance()->player->isDead) return showFitoutAfterRestart();
    moveOutAllPanels();
    runFitOut();
}

// The setters further down store their values without calling save, so leaving the options passes
// through here. Both stores are needed: shake, control and explosion quality sit in the
// preferences, sensitivity with the economy.
void MenuController::saveChoices() {
    preferences().save();
    EconomyController::save();
}

// --- How things are

void MenuController::updateControlDisplay() {
    // Nothing stored counts as direct. Here the button names the change and the label the present
    // state: with 1 stored, changeToRelativeButton stands beside directControlLabel.
    const bool direct = preferences().getInt("DirectControl", 1) == 1;
    showAll({changeToRelativeButton, directControlLabel}, direct);
    showAll({changeToDirectButton, relativeControlLabel}, !direct);
}

void MenuController::updateShakeDisplay() {
    const bool shakes = preferences().getInt("CameraShakeEnabled", 1) == 1;
    showAll({shakeIsOnButton, shakeIsOnLabel}, shakes);
    showAll({shakeIsOffButton, shakeIsOffLabel}, !shakes);
}

void MenuController::updateGoldModeDisplay() { showAll({goldModeBanner}, false); }

void MenuController::updateExplosionQualityDisplay() {
    using enum DeviceQualityLevel;
    const auto level = DeviceQualityLevel(preferences().getInt("ExplosionQuality", int(High)));
    showAll({explosionQualityLowButton}, level == Low);
    showAll({explosionQualityMedButton}, level == Medium);
    showAll({explosionQualityOffButton}, level == Off);
    // High takes the remainder instead of testing for its own value, so a stored number outside
    // the enum still shows a button.
    showAll({explosionQualityHighButton}, level != Low && level != Medium && level != Off);
}

void MenuController::updateDifficultyDisplay() {
    using enum DifficultyLevel;
    const DifficultyLevel level = DifficultyController::instance()->currentDifficulty;
    // Out of range, none of the four tests would match and the row would be empty; returning here
    // leaves the buttons as they were.
    if (level < Easy || level > Extreme)
        return ZDebug::LogError(
            "[MenuController] Somehow the difficulty level is different to what's on the difficulty buttons.");
    showAll({difficultyEasyButton}, level == Easy);
    showAll({difficultyMediumButton}, level == Medium);
    showAll({difficultyHardButton}, level == Hard);
    showAll({difficultyExtremeButton}, level == Extreme);
}

void MenuController::updateSensitivityDisplay() {
    // The value is checked on reading as well as on writing, so one stored out of range shows as
    // 1, the same as none at all.
    if (sensitivitySlider)
        sensitivitySlider->setValue(soundSensitivity(EconomyController::playerFloatForKey(kSensitivityKey, 1)));
}

// --- Changing them

void MenuController::turnSoundOnWasPressed() {
    SoundController::instance()->turnSoundOn();
    if (!visitedOptionsFromFitout) return;
    // The hangar's music went off with all the rest.
    GameController::instance()->stopFitoutLoopSound();
    GameController::instance()->startFitoutLoopSound();
}

void MenuController::turnSoundOffWasPressed() { SoundController::instance()->turnSoundOff(); }

// Stored first, then announced, then drawn: observers and updateShakeDisplay that read the
// preference find the new value. True is stored as 1, the number the display tests for.
void MenuController::turnShake(bool on) {
    preferences().setInt("CameraShakeEnabled", on);
    post("CameraShakePreferencesDidChangeNotification");
    updateShakeDisplay();
}

void MenuController::turnGoldMode(bool on) {
    preferences().setInt("GoldModeEnabled", on);
    post("GoldModePreferencesDidChangeNotification");
    updateGoldModeDisplay();
}

void MenuController::changeControl(bool direct) {
    preferences().setInt("DirectControl", direct);
    post("ControlStylePreferencesDidChangeNotification");
    updateControlDisplay();
}

void MenuController::turnExplosionsTo(DeviceQualityLevel level) {
    preferences().setInt("ExplosionQuality", int(level));
    // No notification is posted for this setting, so the running controller is given the level
    // directly; the preference feeds the buttons.
    LODController::instance()->explosionQuality = level;
    // From now on the difficulty has no say in it.
    EconomyController::setPlayerFlagForKey("HasChangedExplosionDetailByDifficulty", false);
    EconomyController::setPlayerFlagForKey("HasChangedExplosionDifficultyByPlayer", true);
    updateExplosionQualityDisplay();
}

void MenuController::setControllerSensitivity(float sensitivity) {
    // A wish of 0.3 is stored as 1, not as the lower bound.
    EconomyController::setPlayerFloatForKey(kSensitivityKey, soundSensitivity(sensitivity));
}

}  // namespace game
