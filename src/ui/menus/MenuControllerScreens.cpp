// The screens of the table, and what they need besides.
#include "engine/data/Assets.h"
#include "engine/interface/Label.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "screens/records/AchievementsPanel.h"
#include "services/GameOnlineParameter.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "services/cloud/PlatformSpecificCloudSave.h"
#include "store/EconomyController.h"
#include "ui/display/VideoOptions.h"
#include "ui/menus/MenuController.h"
#include "ui/menus/MenuScreen.h"
#include "ui/panels/PanelHelper.h"

namespace game {

/// The backdrop of the options stays through the next change, or the landscape would flash through.
void MenuController::keepPink() { suppressPanelNextMoveOut("PinkBackdrop"); }

// Opens a row of the table in a fixed order: check, clear, show. Both checks come before anything
// moves, so an unknown name or a setting that is off leaves the present screen and the flags
// untouched.
void MenuController::showScreenWithName(const std::string& name) {
    const Ref<MenuScreen> screen = Assets::current().get<MenuScreen>(name);
    if (!screen) return ZDebug::LogError("[MENUS] There is no screen \"", name, "\"");
    // A setting that is not there counts as false, so a screen tied to one stays closed until it
    // is switched on.
    if (!screen->onlyWith.empty() && !GameOnlineParameter::GetBool(screen->onlyWith, false)) return;
    // Whatever the hangar opens leads back there in the end, also by way of the options.
    if (GameController::instance()->interfacePanels->panelIsShowing("FitoutBottomButtons"))
        visitedOptionsFromFitout = true;
    // Has to precede moveOutAllPanels, as the exemption is meant for the very next move out.
    if (screen->keepsBackdrop) suppressPanelNextMoveOut(screen->backdrop);
    if (screen->hidesPilotPanels) hidePilotPanels();
    // Good for one change only: the flag is read and reset together, so the next screen clears the
    // panels again. The hangar's buttons are asked about above because this line sends them out.
    if (!std::exchange(suppressMoveOut, false)) moveOutAllPanels();
    const bool leadsToFitout = visitedOptionsFromFitout && !screen->backButtonToFitout.empty();
    // The hangar's button is taken only if the row names one; otherwise the ordinary one serves.
    // The choice is kept in a member because backFromDifficultyDetail shows it again.
    backButton = leadsToFitout ? screen->backButtonToFitout : screen->backButton;
    showPanelWithName(screen->backdrop, screen->backdropDelay);
    showPanelWithName(screen->panel, screen->delay);
    if (!backButton.empty()) showPanelWithName(backButton, globalBackButtonMenuTime);
    if (!screen->showsWallet) return;
    showPanelWithName("CoinsPanel", 0.1f);
    showPanelWithName("TicketsPanel", 0.1f);
}

// --- Language, video, keys

void MenuController::backFromKeyboardControls() { hidePanelWithName("KeyboardControls"); }

void MenuController::hideLanguages() {
    hidePanelWithName("LanguagesPanel");
    hidePanelWithName("LanguageBackButton");
    // Used up by showScreenWithName on the way through backToOptions. The two language panels are
    // already hidden by name, so the rest can stay where it is.
    suppressMoveOut = true;
    backToOptions();
}

Ref<VideoOptions> MenuController::videoOptions() const { return object().componentBelow<VideoOptions>(true); }

void MenuController::backFromLanguages() {
    const Ref<VideoOptions> video = videoOptions();
    // While video options are still unapplied the screen stays, and closeVideoOptionsFromPrompt
    // does the leaving. With nothing pending, or no VideoOptions at all, it closes at once and
    // applies nothing.
    if (!video || !video->CheckForUnappliedOptions()) closeVideoOptionsFromPrompt(false);
}

void MenuController::closeVideoOptionsFromPrompt(bool apply) {
    if (const Ref<VideoOptions> video = videoOptions(); video && apply) video->Apply();
    // Must come before backToOptions, whose move out is the one the backdrop should sit through.
    keepPink();
    backToOptions();
    showPanelWithName("PinkBackdrop", 0.4f);
}

// --- Difficulty, fire mode

void MenuController::backFromDifficulty() {
    backToOptions();
    saveChoices();
}

void MenuController::backFromDifficultyDetail() {
    hidePanelWithName("DifficultyDetailPanel");
    hidePanelWithName("DifficultyDetailBackButton");
    // The detail lies over the difficulty screen, so only its own two panels go, and the button
    // chosen when that screen opened returns.
    showPanelWithName(backButton, 0.1f);
}

void MenuController::showFireModes() {
    showScreenWithName("FireModes");
    EconomyController::setPlayerStringForKey("HasUsedFireModes", "Yes");
}

// --- For developers

void MenuController::backFromDevOptions() {
    keepPink();
    backToOptions();
}

void MenuController::showException(const std::string& message) {
    // The label is optional; the panel comes in even without it.
    if (errorText) errorText->text = message;
    showPanelWithName("DevErrorPanel");
}

// --- From the hangar

void MenuController::showDailyRewards() {
    updateShakeDisplay();
    updateControlDisplay();
    updateExplosionQualityDisplay();
    showScreenWithName("DailyRewards");
}

void MenuController::showAchievements() {
    showScreenWithName("Achievements");
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_ACHIEVEMENT_CLICK");
}

void MenuController::backFromAchievenents() {
    // While rewards are on show the press is ignored, so the panels are not cleared from under
    // them.
    if (*AchievementsPanel::showingRewards) return;
    moveOutAllPanels();
    showFitoutAfterRestart();
}

void MenuController::backFromLeaderboard() {
    // The back button in view tells where the board was opened: after a flight it leads to the
    // offers, otherwise to the hangar. It has to be asked before moveOutAllPanels sends that
    // button away.
    if (GameController::instance()->interfacePanels->panelIsShowing("LeaderboardFromGameOverBackButton"))
        return showOffersFromFreeGift();
    moveOutAllPanels();
    showFitoutAfterRestart();
}

// --- Questions

void MenuController::showSupportDataPanel() {
    showPanelWithName("supportDarkDrop");
    showPanelWithName("SupportDataPanel", 0.1f);
}

void MenuController::hideAdCacheConfirmation() {
    hidePanelWithName("ClearAdCacheConfirmationPanel");
    suppressMoveOut = true;
    backToOptions();
}

void MenuController::showLocalNotificationsPanel(float delay) {
    // The drop leads the panel by a tenth of a second: a delay of 0.5 brings it in at 0.4.
    showPanelWithName("darkDrop", delay - 0.1f);
    showPanelWithName("LocalNotificationsPanel", delay);
}

void MenuController::hideLocalNotificationsPanel() { hideTrouble("LocalNotificationsPanel"); }
void MenuController::exitButtonWasPressed() { showPanelWithName("QuitConfirmationPanel", 0.01f); }

// The choices are saved before the upload, so that the cloud gets the latest state, and the
// request to quit comes last, when both calls have been made.
void MenuController::quitGame() {
    saveChoices();
    PlatformSpecificCloudSave::instance().saveToCloud();
    World::current().shouldQuit = true;
}

// --- Bad news

void MenuController::showTrouble(const std::string& panel, float delay) {
    showPanelWithName("darkDrop", delay);
    showPanelWithName(panel, delay);
}

// The drop is shared with the other trouble panels and the notifications panel, so closing one
// takes it from any other still open.
void MenuController::hideTrouble(const std::string& panel) {
    hidePanelWithName(panel);
    hidePanelWithName("darkDrop");
}

}  // namespace game
