// The list of daily missions, and the screens at the end of one.
#include "config/EnvironmentController.h"
#include "devtools/debug/DebugSettings.h"
#include "gameflow/GameController.h"
#include "player/MovementTouchControl.h"
#include "player/PlayerController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/daily/DailyMissionsPanel.h"
#include "services/GameOnlineParameter.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"

namespace game {

// --- The end of a mission

void MenuController::showDailyMissionCompleteScreen() {
    // The buttons and the backdrop are asked for without a delay, and the banners follow a tenth
    // of a second later.
    showPanelWithName("DailyMissionCompleteButtons");
    showPanelWithName("DailyMissionsCompleteBanner", 0.1f);
    showPanelWithName("DailyMissionsTicketImageBanner", 0.1f);
    showPanelWithName("DailyMissionProgressBanner", 0.1f);
    showPanelWithName("PurpleBackdropTransparent");
    // The doubled reward and the pilot take turns. The pilot comes when the setting is off or no
    // video can be offered, and then only if the player does not have him yet.
    if (GameOnlineParameter::GetBool("daily_mission_double_reward", true) &&
        AdNetworkController::instance().canOfferVideo(GameAdPlacement::DOUBLE_AWARD_WITH_AD))
        showPanelWithName("DailyMissionsDoubleRewardAD", 0.1f);
    else
        showPilotOfTheMission();
    // The prize banner needs both enough golden tickets for one go and a pilot that is still to be
    // won. With a price of 10, exactly 10 tickets are enough.
    const bool canPay =
        EconomyController::playerGoldenTickets() >= EnvironmentController::intForKey("priceToUseTicketMachine");
    if (canPay && !SpecialCharacterController::instance()->unlockedAllGoldPrizeMachineCharacters())
        showPanelWithName("DailyMissionsWinPrizeBanner", 0.1f);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_DAILY_MISSION_COMPLETE ");
}

void MenuController::showPilotOfTheMission() {
    if (!EconomyController::itemIsUnlocked(GameController::instance()->currentCharacterKey))
        showPanelWithName("DailyMissionsSecretCharacterBanner", 0.1f);
}

void MenuController::showDailyMissionFailedScreen() {
    showPanelWithName("DailyMissionFailedButtons");
    showPanelWithName("DailyMissionsFailScreen", 0.1f);
    showPanelWithName("DailyMissionProgressBanner", 0.1f);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_DAILY_MISSION_FAILED ");
}

void MenuController::fromDailyMissionCompleteScreen() {
    // The same way out serves with and without an advert. The game is cleared before the list
    // comes in, and self keeps the controller at hand for a callback that runs later.
    const auto leave = [self = Ref(*this)] {
        GameController::instance()->ClearGame();
        self->showDailyMissionsFromMissionEnd();
    };
    AdNetworkController& adverts = AdNetworkController::instance();
    // The setting is asked first; when it is off, the adverts are not asked at all. Either refusal
    // leads to the list at once.
    if (!GameOnlineParameter::GetBool("interstitial_after_daily_mission", true) ||
        !adverts.canShowInterstitial(true, GameAdPlacement::AFTER_DAILY_MISSION))
        return leave();
    moveOutAllPanels();  // or its button could ask for a second advert
    // The kind of event is ignored, so the player gets to the list however the advert ended.
    adverts.showInterstitialAfterDailyMission([leave](GameAdEvent) { leave(); });
}

void MenuController::fromDailyMissionFailScreen() {
    GameController& game = *GameController::instance();
    game.ClearGame();
    // In full widescreen the player object is also moved to its place in the hangar. This comes
    // after the game has been cleared and before the list is shown.
    if (DebugSettings::fullWidescreenIsOn())
        if (const auto steering = game.player->object().componentBelow<MovementTouchControl>(true))
            steering->movePlayerToFitout();
    showDailyMissionsFromMissionEnd();
}

// --- The list

void MenuController::showDailyMissionsFromMissionEnd() {
    // The flag has to be set before showDailyMissions() brings the panel in. If the panel is not
    // found, the list opens without it.
    if (const Ref<DailyMissionsPanel> list = object().componentBelow<DailyMissionsPanel>(true))
        list->openOnLastDisplayedMission = true;
    showDailyMissions();
}

void MenuController::showDailyMissions() {
    // Comes first, since it would otherwise send away the panels asked for below.
    moveOutAllPanels();
    hidePrizeChoice();
    showPanelWithName("CoinsPanel", 0.1f);
    showPanelWithName("TicketsPanel", 0.1f);
    showPanelWithName("PurpleBackdrop", 0.1f);
    showPanelWithName("DailyMissionsPanel", 0.1f);
    showPanelWithName("DailyMissionsBackButton", 0.1f);
}

void MenuController::hideDailyMissions() {
    for (const char* panel : {"PinkBackdrop", "DailyMissionsPanel", "DailyMissionsBackButton"})
        hidePanelWithName(panel);
}

void MenuController::showDailyMissionsOfflinePopup() { showTrouble("DailyMissionsOfflinePopup", 0.1f); }

void MenuController::hideDailyMissionsOfflinePopup() {
    hideTrouble("DailyMissionsOfflinePopup");
    // The list is left as well, because the player goes back to the hangar from here and not to
    // the missions.
    moveOutAllPanels();
    showFitoutAfterRestart();
}

void MenuController::backFromDailyMissions() {
    moveOutAllPanels();
    showFitoutAfterRestart();
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_DAILY_MISSION_BACK");
}

// Goes back one step, from the details to the list. Just the two panels of the details are hidden,
// and the list gets its own back button again.
void MenuController::backFromDailyMissionsDetail() {
    hidePanelWithName("DailyMissionDetailBackButton");
    hidePanelWithName("DailyMissionDetailPanel");
    showPanelWithName("DailyMissionsBackButton", 0.1f);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_DAILY_MISSION_DETAIL_BACK");
}

}  // namespace game
