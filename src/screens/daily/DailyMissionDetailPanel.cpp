/*
 * Shows one daily mission and lets the player play it, buy it or step to a neighbouring day.
 * `ShowMissionDetails` is the one place that fills the panel: `open` and the day buttons go
 * through it, and it stores the mission and the day taken as today, on which the other methods
 * rely. The pilot's head is drawn by a display shared with other panels, whose texture is handed
 * to the picture.
 */
#include "screens/daily/DailyMissionDetailPanel.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "engine/draw/RenderTexture.h"
#include "engine/interface/Button.h"
#include "engine/interface/RawImage.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/Objective.h"
#include "progression/pilots/HeadDisplayRenderer.h"
#include "screens/daily/DailyMissionsPanel.h"
#include "screens/daily/ModifierListing.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(DailyMissionDetailPanel) {
    FIELD(prevDayButton);
    FIELD(nextDayButton);
    FIELD(unlockButton);
    FIELD(playButton);
    FIELD(unlockLabel);
    FIELD(pilotIcon);
    FIELD(modifierListings);
    FIELD(dateLabel);
    FIELD(objectiveName);
    FIELD(objectiveHint);
    FIELD(objectiveIcons);
    FIELD(modifierColorPositive);
    FIELD(modifierColorNegative);
    FIELD(modifierColorNeutral);
    FIELD_NAMING(oversizePilotKeys, "pilot");
    FIELD(oversizePilotMountPoints);
    FIELD(testHeadDisplayIndex);
    MESSAGE(showPrevDay);
    MESSAGE(showNextDay);
    MESSAGE(playMission);
    MESSAGE(unlockMission);
    MESSAGE(ShowInfo);
    MESSAGE(panelDidMoveOut);
}

// Fills the panel before it moves in, and swaps the calendar's back button for the panel's own.
void DailyMissionDetailPanel::open(const Mission& mission, Date today) {
    ShowMissionDetails(mission, today);
    PanelHelper& panels = *GameController::instance()->interfacePanels;
    panels.withdrawPanelWithName("DailyMissionsBackButton");
    panels.moveInPanelWithName("DailyMissionDetailPanel");
    panels.moveInPanelWithName("DailyMissionDetailBackButton", 0.1f);
}

// `today` comes from the caller and is kept, so that stepping from day to day compares with the
// same date as the calendar did. The mission's date is also remembered, for the calendar to open
// on that month later.
void DailyMissionDetailPanel::ShowMissionDetails(const Mission& mission, Date today) {
    displayedMission = mission;
    today_ = today;
    *lastDisplayedMissionDate = mission->date;
    dateLabel->text = LocalizationController::LocalizedLongDateString(std::chrono::local_days(mission->date), true);
    objectiveName->text = mission->objective->localizedName();
    objectiveHint->text = mission->objective->localizedHint();
    mission->objective->showIconAmong(objectiveIcons);
    ModifierListing::fill(modifierListings, mission->modifiers,
                          {modifierColorPositive, modifierColorNegative, modifierColorNeutral});
    showPlayOrUnlock();
    // The same search decides here whether a button is live and, at the press, where it leads.
    prevDayButton->interactable = openMissionBeside(-1) != nullptr;
    nextDayButton->interactable = openMissionBeside(1) != nullptr;
    showHead(mission->pilot, true, *pilotIcon);
}

void DailyMissionDetailPanel::showPlayOrUnlock() {
    // Today's mission needs no purchase; one of another day must be unlocked first. Exactly one of
    // the two buttons shows, since their parents get opposite states.
    const bool isPlayable = displayedMission->date == today_ || displayedMission->isUnlocked();
    playButton->object().parent()->setActive(isPlayable);
    // A mission that was won keeps its play button in view, but it cannot be pressed.
    playButton->interactable = !displayedMission->isCompleted();
    const int cost = EnvironmentController::intForKey("costToUnlockMission");
    unlockButton->object().parent()->setActive(!isPlayable);
    // A wallet that holds exactly the cost is enough.
    unlockButton->interactable = EconomyController::playerWallet() >= cost;
    unlockLabel->text = LocalizationController::stringForKey("MISSION_UNLOCK", cost);
}

// --- From day to day

DailyMissionDetailPanel::Mission DailyMissionDetailPanel::openMissionBeside(int step) const {
    // Counting in `local_days` carries over the ends of months and years: one step back from 1
    // March gives the last day of February.
    for (std::chrono::local_days day(displayedMission->date);;) {
        day += std::chrono::days(step);
        const Mission mission = DailyMissionController::instance()->missionOn(Date(day));
        // A day without a mission ends the search in either direction, and so does a day after
        // today. Going back, only a missing mission can stop it when all earlier ones are won.
        if (!mission || mission->date > today_) return nullptr;
        // Won missions are skipped: if the 9th and 8th are won and the 7th is not, a step back
        // from the 10th leads to the 7th.
        if (!mission->isCompleted()) return mission;
    }
}

void DailyMissionDetailPanel::showPrevDay() {
    if (const Mission mission = openMissionBeside(-1)) ShowMissionDetails(mission, today_);
}

void DailyMissionDetailPanel::showNextDay() {
    if (const Mission mission = openMissionBeside(1)) ShowMissionDetails(mission, today_);
}

// --- Its buttons

void DailyMissionDetailPanel::playMission() {
    GameController::instance()->playDailyMission(displayedMission);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_DAILY_MISSION_PLAY");
}

void DailyMissionDetailPanel::unlockMission() {
    // The order matters: `buy` runs only for a mission that is still locked, so none is paid for
    // twice, and a purchase that fails ends here without starting the game.
    if (displayedMission->isUnlocked() || !displayedMission->buy()) return;
    playMission();
    // The calendar's days read the state of their missions only when refreshed, so a purchase has
    // to be followed by this.
    DailyMissionsPanel::instance()->refreshAllButtons();
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_DAILY_MISSION_COIN_UNLOCK ");
}

void DailyMissionDetailPanel::ShowInfo() {
    DailyMissionsPanel::instance()->showInfoInPlaceOf("DailyMissionDetailBackButton");
}

// --- The head

std::optional<Vector3> DailyMissionDetailPanel::HeadDisplayMountPointForPilot(const std::string& pilotKey) const {
    // A key that is not in the list gives the list's size as index, which the next check turns
    // into no place.
    const auto index = std::size_t(std::ranges::find(oversizePilotKeys, pilotKey) - oversizePilotKeys.begin());
    // The two lists are matched by position and may differ in length: with three keys and two
    // places, the third key has no place.
    if (index >= std::min(oversizePilotKeys.size(), oversizePilotMountPoints.size())) return {};
    return oversizePilotMountPoints[index];
}

// Searches for the panel instead of using `instance()`, since a scene without it is a normal case
// here.
std::optional<Vector3> DailyMissionDetailPanel::placeOfLargeHead(const std::string& pilotKey) {
    const Ref<DailyMissionDetailPanel> panel = findComponent<DailyMissionDetailPanel>();
    return panel ? panel->HeadDisplayMountPointForPilot(pilotKey) : std::nullopt;
}

void DailyMissionDetailPanel::showHead(const std::string& pilotKey, bool blackIfSecret, RawImage& picture) const {
    HeadDisplayRenderer& display = *findComponent<HeadDisplayRenderer>();
    display.activateHead(true);
    // Most of the work is the display's; a head without a place of its own is passed on with an
    // empty one.
    display.loadupHead(pilotKey, false, blackIfSecret, HeadDisplayMountPointForPilot(pilotKey));
    picture.texture = display.headSpinTexture;
}

void DailyMissionDetailPanel::panelDidMoveOut() {
    // Until a mission has been shown here, the shared display is left as it is.
    if (displayedMission) findComponent<HeadDisplayRenderer>()->activateHead(false);
}

void DailyMissionDetailPanel::updateTestHeadDisplay() {
    // The default index of -1 shows nothing, as does one past the end of the keys.
    if (testHeadDisplayIndex >= 0 && testHeadDisplayIndex < int(oversizePilotKeys.size()))
        showHead(oversizePilotKeys[std::size_t(testHeadDisplayIndex)], true, *pilotIcon);
}

}  // namespace game
