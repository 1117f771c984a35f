// What the options and the hangar lead to. Each such screen is a backdrop, a panel and a button back.
#include "config/EnvironmentController.h"
#include "engine/interface/Label.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "screens/options/DifficultyPanel.h"
#include "screens/records/AchievementsPanel.h"
#include "services/GameOnlineParameter.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "services/cloud/PlatformSpecificCloudSave.h"
#include "store/EconomyController.h"
#include "ui/display/VideoOptions.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"

namespace game {

/// The backdrop of the options stays through the next change, or the landscape would flash through.
void MenuController::keepPink() { suppressPanelNextMoveOut("PinkBackdrop"); }

void MenuController::showScreen(const std::string& backdrop, const std::string& panel, float delay,
                                const std::string& backButton) {
    moveOutAllPanels();
    showPanelWithName(backdrop, 0.1f);
    showPanelWithName(panel, delay);
    showPanelWithName(backButton, globalBackButtonMenuTime);
}

// --- Language, video, keys

void MenuController::showOverOptions(const std::string& panel, float delay) {
    keepPink();
    hidePilotPanels();
    showScreen("PinkBackdrop", panel, delay, "LanguageBackButton");
}

void MenuController::showLanguages() {
    keepPink();
    hidePilotPanels();
    moveOutAllPanels();
    showPanelWithName("PinkBackdrop", 0.2f);
    showPanelWithName("LanguagesPanel", 0.25f);
    showPanelWithName("LanguageBackButton", globalBackButtonMenuTime);
}
void MenuController::showVideoOptions() { showOverOptions("VideoOptions", 0.15f); }
void MenuController::showKeyboardControls() { showOverOptions("KeyboardControls", 0.15f); }
void MenuController::backFromKeyboardControls() { hidePanelWithName("KeyboardControls"); }

void MenuController::hideLanguages() {
    hidePanelWithName("LanguagesPanel");
    hidePanelWithName("LanguageBackButton");
    suppressMoveOut = true;
    backToOptions();
}

Ref<VideoOptions> MenuController::videoOptions() const { return object().componentBelow<VideoOptions>(true); }

void MenuController::backFromLanguages() {
    const Ref<VideoOptions> video = videoOptions();
    if (!video || !video->CheckForUnappliedOptions()) closeVideoOptionsFromPrompt(false);
}

void MenuController::closeVideoOptionsFromPrompt(bool apply) {
    if (const Ref<VideoOptions> video = videoOptions(); video && apply) video->Apply();
    keepPink();
    backToOptions();
    showPanelWithName("PinkBackdrop", 0.4f);
}

// --- Credits, difficulty, fire mode

void MenuController::showCredits() {
    hidePilotPanels();
    showScreen("BlueBackdrop", "CreditsPanel", 0.2f,
               visitedOptionsFromFitout ? "CreditsBackButtonToFitout" : "CreditsBackButton");
}

void MenuController::showDifficulties() {
    hidePilotPanels();
    DifficultyPanel::instance()->backButton = "DifficultyBackButton";
    showScreen("OrangeBackdrop", "DifficultyPanel", 0.2f, "DifficultyBackButton");
}

void MenuController::showDifficultiesFromGameOver() {
    hidePilotPanels();
    DifficultyPanel::instance()->backButton = "DifficultyFromGameOverBackButton";
    showScreen("OrangeBackdrop", "DifficultyPanel", 0.2f, "DifficultyFromGameOverBackButton");
}

void MenuController::backFromDifficulty() {
    backToOptions();
    saveChoices();
}

void MenuController::backFromDifficultyDetail() {
    hidePanelWithName("DifficultyDetailPanel");
    hidePanelWithName("DifficultyDetailBackButton");
    showPanelWithName(DifficultyPanel::instance()->backButton, 0.1f);
}

void MenuController::showFireModes() {
    hidePilotPanels();
    showScreen("OrangeBackdrop", "FireModePanel", 0.2f, "FireModeBackButton");
    EconomyController::setPlayerStringForKey("HasUsedFireModes", "Yes");
}

// --- For developers

void MenuController::showDebugStatus() {
    hidePilotPanels();
    showScreen("BlueBackdrop", "DebugStatusPanel", 0.2f, "CreditsBackButton");
}

void MenuController::showDevScreen(const std::string& panel, const std::string& backButton) {
    if (!EnvironmentController::boolForKey("showQAPanel")) return;
    keepPink();
    showScreen("PinkBackdrop", panel, 0.1f, backButton);
}

void MenuController::showDevOptions() { showDevScreen("DebugOptionsPanel", "DebugOptionsBackButton"); }
void MenuController::showDevCoinOptions() { showDevScreen("DebugCoinsPanel", "DebugFurtherOptionsBackButton"); }
void MenuController::showDevTicketOptions() { showDevScreen("DebugTicketsPanel", "DebugFurtherOptionsBackButton"); }
void MenuController::showDevXpOptions() { showDevScreen("DebugXpPanel", "DebugFurtherOptionsBackButton"); }
void MenuController::showDevTimeOptions() { showDevScreen("DebugTimePanel", "DebugFurtherOptionsBackButton"); }

void MenuController::backFromDevOptions() {
    keepPink();
    backToOptions();
}

void MenuController::showException(const std::string& message) {
    if (errorText) errorText->text = message;
    showPanelWithName("DevErrorPanel");
}

// --- From the hangar

void MenuController::showDailyRewards() {
    hidePilotPanels();
    updateShakeDisplay();
    updateControlDisplay();
    updateExplosionQualityDisplay();
    showScreen("PinkBackdrop", "DailyRewardPanel", 0.1f, "DailyRewardButtons");
}

void MenuController::showMoreGames() {
    if (GameOnlineParameter::GetBool("open_ui_more_game", false))
        showScreen("PinkBackdrop", "MoreGamesPanel", 0.1f, "OptionsBackButtonToFitout");
}

void MenuController::showRecords(const std::string& panel, const std::string& backButton) {
    showScreen("OrangeBackdrop", panel, 0.1f, backButton);
    showPanelWithName("CoinsPanel", 0.1f);
    showPanelWithName("TicketsPanel", 0.1f);
}

void MenuController::showAchievements() {
    showRecords("AchievementsPanel", "AchievementsBackButton");
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_ACHIEVEMENT_CLICK");
}

void MenuController::backFromAchievenents() {
    if (*AchievementsPanel::showingRewards) return;
    moveOutAllPanels();
    showFitoutAfterRestart();
}

void MenuController::showInGameLeaderboard() { showRecords("LeaderboardPanel", "LeaderboardBackButton"); }

void MenuController::showInGameLeaderboardFromGameOver() {
    showRecords("LeaderboardPanel", "LeaderboardFromGameOverBackButton");
}

void MenuController::backFromLeaderboard() {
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

void MenuController::showAdCacheConfirmation() {
    keepPink();
    moveOutAllPanels();
    showPanelWithName("PinkBackdrop", 0.1f);
    showPanelWithName("ClearAdCacheConfirmationPanel", 0.15f);
}

void MenuController::hideAdCacheConfirmation() {
    hidePanelWithName("ClearAdCacheConfirmationPanel");
    suppressMoveOut = true;
    backToOptions();
}

void MenuController::showLocalNotificationsPanel(float delay) {
    showPanelWithName("darkDrop", delay - 0.1f);
    showPanelWithName("LocalNotificationsPanel", delay);
}

void MenuController::hideLocalNotificationsPanel() { hideTrouble("LocalNotificationsPanel"); }
void MenuController::exitButtonWasPressed() { showPanelWithName("QuitConfirmationPanel", 0.01f); }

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

void MenuController::hideTrouble(const std::string& panel) {
    hidePanelWithName(panel);
    hidePanelWithName("darkDrop");
}

}  // namespace game
