// Options and what they lead to. Each such screen is a backdrop, a panel and a button back.
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "world/sound/SoundController.h"

namespace game {

void MenuController::showOptions() {
    visitedOptionsFromFitout = false;
    composeOptions("OptionsBackButton");
}

void MenuController::showOptionsFromFitout() {
    visitedOptionsFromFitout = true;
    composeOptions("OptionsBackButtonToFitout");
}

void MenuController::composeOptions(const std::string& backButton) {
    post("SpecialPanelsOverlayShouldHideNotification");
    post("SoundOptionButtonsShouldShow");
    if (!std::exchange(suppressMoveOut, false)) moveOutAllPanels();
    showPanelWithName("PinkBackdrop", 0.1f);
    showPanelWithName("OptionsPanel", 0.1f);
    showPanelWithName(backButton, globalBackButtonMenuTime);
}

void MenuController::backToOptions() {
    if (visitedOptionsFromFitout)
        showOptionsFromFitout();
    else
        showOptions();
}

void MenuController::backToFitoutFromOptions() {
    moveOutAllPanels();
    runFitOut();
}

void MenuController::turnSoundOnWasPressed() { SoundController::instance()->turnSoundOn(); }
void MenuController::turnSoundOffWasPressed() { SoundController::instance()->turnSoundOff(); }

void MenuController::showLanguages() {
    suppressPanelNextMoveOut("PinkBackdrop");
    post("SpecialPanelsOverlayShouldHideNotification");
    moveOutAllPanels();
    showPanelWithName("PinkBackdrop", 0.2f);
    showPanelWithName("LanguagesPanel", 0.25f);
    showPanelWithName("LanguageBackButton", globalBackButtonMenuTime);
}

void MenuController::hideLanguages() {
    hidePanelWithName("LanguagesPanel");
    hidePanelWithName("LanguageBackButton");
    suppressMoveOut = true;
    backToOptions();
}

void MenuController::backFromLanguages() {
    suppressPanelNextMoveOut("PinkBackdrop");
    backToOptions();
    showPanelWithName("PinkBackdrop", 0.4f);
}

void MenuController::showAdCacheConfirmation() {
    suppressPanelNextMoveOut("PinkBackdrop");  // or the landscape would flash through
    moveOutAllPanels();
    showPanelWithName("PinkBackdrop", 0.1f);
    showPanelWithName("ClearAdCacheConfirmationPanel", 0.15f);
}

void MenuController::hideAdCacheConfirmation() {
    hidePanelWithName("ClearAdCacheConfirmationPanel");
    suppressMoveOut = true;
    backToOptions();
}

// --- Bad news

void MenuController::showNoSaveSpaceFailPanel(float delay) {
    ZDebug::LogError("There is no space left on the device: the game cannot be saved.", &object());
    if (!GameController::instance()->interfacePanels) return;  // too early in the boot
    showTrouble("SaveSpaceErrorPanel", delay);
}

void MenuController::showTrouble(const std::string& panel, float delay) {
    showPanelWithName("darkDrop", delay);
    showPanelWithName(panel, delay);
}

void MenuController::hideTrouble(const std::string& panel) {
    hidePanelWithName(panel);
    hidePanelWithName("darkDrop");
}

}  // namespace game
