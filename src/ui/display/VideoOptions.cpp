/*
 * Lets the player choose resolution, full screen, antialiasing and vertical sync, and keeps the
 * choices in the preferences. panelWillMoveIn loads the present state into the widgets; the Set
 * methods change only the widgets and the pending indices, and each refreshes the apply button.
 * Apply carries the pending values out, stores them and makes them the new starting point.
 * BootApplyVideoPrefs brings the stored values back without the panel.
 */
#include "ui/display/VideoOptions.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/data/PlatformFacts.h"
#include "engine/data/Preferences.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "ui/language/LocalizationController.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(VideoOptions) {
    FIELD(resolutionText);
    FIELD(antialiasingText);
    FIELD(fullscreenText);
    FIELD(vSyncText);
    FIELD(fullscreenTurnOnButton);
    FIELD(fullscreenTurnOffButton);
    FIELD(vSyncTurnOnButton);
    FIELD(vSyncTurnOffButton);
    FIELD(applyButton);
    FIELD(resSlider);
    FIELD(antialiasingSlider);
    MESSAGE(panelWillMoveIn);
    MESSAGE(SetResolution);
    MESSAGE(SetAntialiasing);
    MESSAGE(SetFullscreen);
    MESSAGE(SetVsync);
    MESSAGE(Apply);
}

namespace {

constexpr const char *ANTIALIASING_PREFS_KEY = "Antialiasing", *VSYNC_PREFS_KEY = "vSync";
constexpr const char *kWidthKey = "ScreenWidth", *kHeightKey = "ScreenHeight", *kFullScreenKey = "FullScreen";

void applySavedWindow() {
    // applyWindow writes the three keys together, so this one stands for all.
    if (!preferences().has(kFullScreenKey)) return;
    const int width = preferences().getInt(kWidthKey), height = preferences().getInt(kHeightKey);
    // The display may be a smaller one by now.
    const Resolution display = Screen::displayResolution();
    // A stored 1920 by 1080 does not fit on a display of 1366 by 768; the window then keeps its
    // size, but full screen is still restored.
    const bool fits = width > 0 && height > 0 && width <= display.width && height <= display.height;
    Screen::resize(fits ? width : Screen::width(), fits ? height : Screen::height(),
                   preferences().getInt(kFullScreenKey) == 1);
}

/// The focus stays on the pair.
void showSwitch(bool on, Button& turnOn, Button& turnOff) {
    // Must be read before the buttons are switched, as the one with the focus may be hidden below.
    const bool hadFocus = turnOn.isSelected() || turnOff.isSelected();
    turnOn.object().setActive(!on);
    turnOff.object().setActive(on);
    if (hadFocus) (on ? turnOff : turnOn).select();
}

}  // namespace

// --- What is stored

void VideoOptions::BootApplyVideoPrefs() {
    const Platform platform = platformFacts().platform;
    // On other platforms the stored values are left unapplied.
    if (platform != Platform::linux && platform != Platform::windows && platform != Platform::macos) return;
    Screen::setAntialiasing(antialiasingValues[savedAntialiasingIndex()]);
    Screen::setVerticalSync(savedVSyncSetting() ? 1 : 0);
    applySavedWindow();
}

int VideoOptions::savedAntialiasingIndex() {
    // What the machine does by itself is not stored: with another driver it may do more, or less.
    const auto now = std::ranges::find(antialiasingValues, Screen::antialiasing());
    // 4 samples give index 2. A count that is not in the list gives 4, one past the end, which the
    // clamp turns into 3; a stored index outside the range is caught the same way.
    return std::clamp(preferences().getInt(ANTIALIASING_PREFS_KEY, int(now - std::begin(antialiasingValues))), 0, 3);
}

void VideoOptions::setSavedAntialiasingIndex(int index) {
    preferences().setInt(ANTIALIASING_PREFS_KEY, std::clamp(index, 0, 3));
}

bool VideoOptions::savedVSyncSetting() {
    // A sync value above 1 still counts as on.
    return preferences().getInt(VSYNC_PREFS_KEY, std::min(Screen::verticalSync(), 1)) == 1;
}

void VideoOptions::setSavedVSyncSetting(bool on) { preferences().setInt(VSYNC_PREFS_KEY, on ? 1 : 0); }

// --- The panel

std::vector<Resolution> VideoOptions::usableResolutions(std::vector<Resolution> all, Resolution display) {
    const auto shape = [](const Resolution& size) { return float(size.width) / float(size.height); };
    std::erase_if(all, [&](const Resolution& each) {
        // On a display of 1920 by 1080, with shape 1.78, 1280 by 720 stays, while 1280 by 800,
        // with shape 1.6, goes. A height of exactly 600 goes too. The height test comes first, so
        // a height of 0 never reaches the division.
        return each.height <= 600 || each.width > display.width || each.height > display.height ||
               std::fabs(shape(each) - shape(display)) >= 0.05f;
    });
    return all;
}

void VideoOptions::panelWillMoveIn() {
    // SetResolution and SetAntialiasing return at once while this is true, so filling the sliders
    // cannot pass for a choice of the player.
    inSetup = true;
    resolutions = usableResolutions(Screen::resolutions(), Screen::displayResolution());
    const auto window = std::ranges::find_if(resolutions, [](const Resolution& each) {
        return each.width == Screen::width() || each.height == Screen::height();
    });
    // Without a match this is the size of the list, one too many; showResolution clamps it to the
    // last entry, so it must run before the index goes to the slider and to initialResSetting.
    currResIndex = int(window - resolutions.begin());
    showResolution();
    // The cast comes before the subtraction because the size is unsigned: an empty list gives -1
    // and then 0, not a huge number.
    resSlider->greatest = float(std::max(int(resolutions.size()) - 1, 0));
    resSlider->setValue(float(currResIndex));
    resSlider->interactable = resolutions.size() > 1;
    initialResSetting = currResIndex;
    initialFullscreenSetting = Screen::isFullScreen();
    SetFullscreen(initialFullscreenSetting);
    newAntialiasingIndex = savedAntialiasingIndex();
    antialiasingSlider->setValue(float(newAntialiasingIndex));
    // Called directly, as SetAntialiasing does nothing during the setup.
    showAntialiasing();
    // The refreshes of the apply button before this one compare with values that are only half
    // loaded; this last one settles it.
    SetVsync(savedVSyncSetting());
    inSetup = false;
    ZDebug::Log("Resolutions count: ", resolutions.size());
}

void VideoOptions::SetResolution(float index) {
    if (inSetup) return;
    // Rounds, since a plain cast would turn 1.999 into 1.
    currResIndex = int(std::nearbyint(index));
    showResolution();
}

void VideoOptions::showResolution() {
    Resolution shown{Screen::width(), Screen::height()};
    if (resolutions.empty()) {
        ZDebug::Log("[VIDEO OPTIONS] No resolutions found :( Can't update resolution setting");
    } else {
        // Keeps the index valid for applyWindow as well, which does not check it again.
        currResIndex = std::clamp(currResIndex, 0, int(resolutions.size()) - 1);
        shown = resolutions[std::size_t(currResIndex)];
    }
    resolutionText->text = LocalizationController::stringForKey(
        "VIDEO_RESOLUTION", std::to_string(shown.width) + "*" + std::to_string(shown.height));
    updateApplyButton();
}

void VideoOptions::SetAntialiasing(float index) {
    if (inSetup) return;
    newAntialiasingIndex = std::clamp(int(std::nearbyint(index)), 0, 3);
    showAntialiasing();
}

void VideoOptions::showAntialiasing() {
    const int samples = antialiasingValues[newAntialiasingIndex];
    // 0 samples have a text of their own, without a number.
    antialiasingText->text =
        LocalizationController::stringForKey(samples ? "VIDEO_ANTIALIASING" : "VIDEO_ANTIALIASING_OFF", samples);
    updateApplyButton();
}

void VideoOptions::SetFullscreen(bool on) {
    showSwitch(on, *fullscreenTurnOnButton, *fullscreenTurnOffButton);
    fullscreenText->text = LocalizationController::stringForKey(on ? "VIDEO_FULLSCREEN_ON" : "VIDEO_FULLSCREEN_OFF");
    updateApplyButton();
}

void VideoOptions::SetVsync(bool on) {
    showSwitch(on, *vSyncTurnOnButton, *vSyncTurnOffButton);
    vSyncText->text = LocalizationController::stringForKey(on ? "VIDEO_VSYNC_ON" : "VIDEO_VSYNC_OFF");
    updateApplyButton();
}

// The pending choice is stored nowhere else: the button that turns it off is active exactly while
// it is on. Hence showSwitch must have run before these are asked.
bool VideoOptions::wantsFullscreen() const { return fullscreenTurnOffButton->object().activeSelf(); }
bool VideoOptions::wantsVsync() const { return vSyncTurnOffButton->object().activeSelf(); }

void VideoOptions::updateApplyButton() {
    // Window size and full screen are compared with the state when the panel opened or last
    // applied, the other two with the preferences. Going back to the old value therefore disables
    // the button again.
    applyButton->interactable = wantsFullscreen() != initialFullscreenSetting || currResIndex != initialResSetting ||
                                newAntialiasingIndex != savedAntialiasingIndex() || wantsVsync() != savedVSyncSetting();
}

void VideoOptions::applyWindow() {
    // With an empty list the window's present size is used, so that full screen can still be
    // changed.
    const Resolution size =
        resolutions.empty() ? Resolution{Screen::width(), Screen::height()} : resolutions[std::size_t(currResIndex)];
    Screen::resize(size.width, size.height, wantsFullscreen());
    preferences().setInt(kWidthKey, size.width);
    preferences().setInt(kHeightKey, size.height);
    preferences().setInt(kFullScreenKey, wantsFullscreen() ? 1 : 0);
}

void VideoOptions::Apply() {
    ZDebug::Log("New res index: ", currResIndex, "; resolutions length: ", resolutions.size());
    // Else the window keeps the size that the player has drawn it to, which the list may not have.
    if (currResIndex != initialResSetting || wantsFullscreen() != initialFullscreenSetting) applyWindow();
    // An untouched index equals the saved one and is not written, so a default taken from the
    // machine does not become a stored choice.
    if (newAntialiasingIndex != savedAntialiasingIndex()) {
        Screen::setAntialiasing(antialiasingValues[newAntialiasingIndex]);
        setSavedAntialiasingIndex(newAntialiasingIndex);
    }
    Screen::setVerticalSync(wantsVsync() ? 1 : 0);
    setSavedVSyncSetting(wantsVsync());
    // From here on these count as unchanged; without this the apply button would stay enabled. The
    // button is refreshed last, when the preferences are written too.
    initialFullscreenSetting = wantsFullscreen();
    initialResSetting = currResIndex;
    post("CameraPositionWasChanged");
    updateApplyButton();
}

bool VideoOptions::CheckForUnappliedOptions() {
    GameController& game = *GameController::instance();
    // The apply button serves as the record of pending changes. It is asked only while the panel
    // shows, because it keeps its state after the panel has gone.
    if (!game.interfacePanels->panelIsShowing("VideoOptions") || !applyButton->interactable) return false;
    game.showPanelWithName("UnappliedVideoOptionsPanel", 0.1f);
    return true;
}

}  // namespace game
