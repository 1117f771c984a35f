/*
 * Lays out a month of daily missions as a grid of days and links it for moving the focus.
 * `setBannersForMonth` is the centre: opening the panel and changing the month both lead there,
 * and it places the days, links them, refreshes their looks and sets the row above. The steps
 * share `today_`, the active days and the playable ones, which `layOutDays` rebuilds first. The
 * explanation takes the place of whichever back button was showing.
 */
#include "screens/daily/DailyMissionsPanel.h"

#include <exception>
#include <utility>

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "screens/daily/DailyMissionDetailPanel.h"
#include "screens/daily/DailyMissionsCalendarButton.h"
#include "store/CloudTime.h"
#include "store/TimeText.h"
#include "ui/language/LocalizationController.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(DailyMissionsPanel) {
    FIELD(missionButtonsParent);
    FIELD(weekRowsParent);
    FIELD(testButton);
    FIELD(monthPreviousButton);
    FIELD(monthNextButton);
    FIELD(currentMonthText);
    FIELD(todayButton);
    FIELD(headerText);
    FIELD(aboveGridSelectable);
    FIELD(belowGridSelectable);
    MESSAGE(panelWillMoveIn);
    MESSAGE(goToPreviousMonth);
    MESSAGE(goToNextMonth);
    MESSAGE(showToday);
    MESSAGE(ShowInfo);
    MESSAGE(hideInfo);
}

namespace {

constexpr std::size_t kWeek = 7;

std::chrono::year_month monthOf(std::chrono::year_month_day date) { return date.year() / date.month(); }
std::string dayText(std::chrono::year_month_day date) { return dateText(std::chrono::local_days(date)); }

}  // namespace

void DailyMissionsPanel::panelWillMoveIn() {
    // The buttons are gathered once. Their order must be that of the grid, because a button's
    // index decides its day.
    if (missionButtons.empty())
        for (auto* day : missionButtonsParent->componentsBelow<DailyMissionsCalendarButton>(true))
            missionButtons.emplace_back(day);
    // Without a confirmed time there is no today, so no month is laid out.
    if (!CloudTime::IsReady()) return;
    readClock();
    const auto& last = *DailyMissionDetailPanel::lastDisplayedMissionDate;
    // The request to open on the last mission's month holds for one opening: `exchange` clears it
    // even if no date is stored, and then today's month is used.
    setBannersForMonth(monthOf(std::exchange(openOnLastDisplayedMission, false) && last ? *last : today_));
    setupDebugMission();
}

// Cuts local time down to the day, so today changes at the player's midnight.
void DailyMissionsPanel::readClock() { today_ = Date(std::chrono::floor<std::chrono::days>(CloudTime::LocalNow())); }

// --- A month

void DailyMissionsPanel::setBannersForMonth(std::chrono::year_month month) {
    if (!month.ok()) return;  // the clock has never been ready
    ZDebug::Log("[DAILY MISSIONS] setting banners for display date: ", dayText(month / 1));
    displayedMonth_ = month;
    // Reads the clock again for the current month, so that a panel left open past midnight marks
    // the right day. It must come before the layout, which compares with `today_`.
    if (month == monthOf(today_) && CloudTime::IsReady()) readClock();
    layOutDays();
    linkGrid();
    linkEnds();
    refreshAllButtons();
    showMonthRow();
    // Depends on today's mission alone, whichever month is displayed.
    const auto mission = DailyMissionController::instance()->missionOn(today_);
    todayButton->interactable = mission && !mission->isCompleted();
}

/// One bad mission must not take away the calendar.
void DailyMissionsPanel::goToMonthBeside(int step, const std::string& which) {
    try {
        // The sum carries over the year: December and a step of 1 give January of the next.
        setBannersForMonth(displayedMonth_ + std::chrono::months(step));
    } catch (const std::exception& error) {
        ZDebug::LogError("Couldn't navigate to ", which, " month! Exception: ", error.what());
    }
}

void DailyMissionsPanel::layOutDays() {
    // Sunday counts as 0, so the value is also the number of empty places before the 1st. A month
    // of 30 days that starts on a Wednesday has `first` 3 and `end` 33, and fills the buttons 3 to
    // 32.
    const std::size_t first = std::chrono::weekday(std::chrono::local_days(displayedMonth_ / 1)).c_encoding();
    const std::size_t end = first + unsigned((displayedMonth_ / std::chrono::last).day());
    // These lists belong to the displayed month and would otherwise keep days of the one before.
    activeButtons.clear();
    playable_.clear();
    defaultSelectable_ = nullptr;
    for (std::size_t i = 0; i < missionButtons.size(); ++i) {
        DailyMissionsCalendarButton& day = *missionButtons[i];
        day.object().setActive(i >= first && i < end);
        if (!day.object().activeSelf()) continue;
        // Button 3 of a month that starts on a Wednesday is day 3 - 3 + 1 = 1.
        const Date date = displayedMonth_ / int(i - first + 1);
        const auto mission = DailyMissionController::instance()->missionOn(date);
        day.setup(mission, today_);
        activeButtons.emplace_back(day);
        // The same days that a calendar button lets the player press: with a mission, not won and
        // not in the future.
        if (!mission || mission->isCompleted() || date > today_) continue;
        playable_.emplace_back(day);
        // The first playable day becomes the default and only today replaces it: with the 3rd, the
        // 5th and today, the 9th, open, the 3rd is chosen, the 5th is passed over and the 9th
        // takes over.
        if (defaultSelectable_ && date != today_) continue;
        defaultSelectable_ = day.button();
        ZDebug::Log("Daily missions panel setting default selectable for ", dayText(date));
    }
    ZDebug::Log("end button index: ", end, "; day: ", end - first);
    // Only a February of 28 days that starts on a Sunday ends at 28 and hides the last row.
    weekRowsParent->children().back()->setActive(end > 4 * kWeek);
}

/// The focus passes over days that cannot be pressed; the last day of a week leads to the first of the next.
void DailyMissionsPanel::linkGrid() {
    // Gives the button at an index, or `outside` for an index past the last button.
    const auto at = [this](std::size_t index, const Ref<Selectable>& outside) -> Ref<Selectable> {
        return index < missionButtons.size() ? Ref<Selectable>(missionButtons[index]->button()) : outside;
    };
    for (std::size_t i = 0; i < missionButtons.size(); ++i) {
        Selectable& day = *missionButtons[i]->button();
        day.left = i > 0 ? at(i - 1, nullptr) : nullptr;
        day.right = at(i + 1, nullptr);
        // From the top row the first four days lead up to the button for the previous month, the
        // other three to the one for the next.
        day.up = i >= kWeek ? at(i - kWeek, nullptr) : Ref<Selectable>(i < 4 ? monthPreviousButton : monthNextButton);
        // Below the bottom row the index runs past the buttons, so the focus leaves the grid.
        day.down = at(i + kWeek, belowGridSelectable);
    }
}

// Has to follow `linkGrid`, because it overwrites the outer links of the first and the last active
// day. It needs at least one active day.
void DailyMissionsPanel::linkEnds() {
    const bool hasAny = !playable_.empty();
    // From above, the focus enters at the first playable day; a month without one is skipped in
    // both directions.
    monthPreviousButton->down = monthNextButton->down =
        hasAny ? Ref<Selectable>(playable_.front()->button()) : belowGridSelectable;
    belowGridSelectable->up = hasAny ? Ref<Selectable>(playable_.back()->button()) : aboveGridSelectable;
    activeButtons.front()->button()->left = aboveGridSelectable;
    activeButtons.back()->button()->right = belowGridSelectable;
}

void DailyMissionsPanel::showMonthRow() {
    const auto start = parseLocalTime(EnvironmentController::stringForKey("start_daily_missions"));
    // Without a start date one can always go back. With a start on 15 March, April still leads
    // back to March, but March leads no further.
    monthPreviousButton->interactable =
        !start || displayedMonth_ > monthOf(Date(std::chrono::floor<std::chrono::days>(*start)));
    monthNextButton->interactable = displayedMonth_ < monthOf(today_);
    const std::string month =
        LocalizationController::stringForKey("MONTH_AND_YEAR", getMonthLoc(unsigned(displayedMonth_.month())));
    // The month's name is filled in by the lookup; the year takes the place of "<2>" afterwards.
    currentMonthText->text = replaced(month, "<2>", std::to_string(int(displayedMonth_.year())));
}

std::string DailyMissionsPanel::getMonthLoc(unsigned month) {
    static constexpr const char* kNames[] = {"",    "jan", "feb",  "mar", "apr", "may", "jun",
                                             "jul", "aug", "sept", "oct", "nov", "dec"};
    // A number above 12 falls back to the empty name at index 0, which keeps the index inside the
    // table; 9 gives "month_sept".
    return LocalizationController::stringForKey(std::string("month_") + kNames[month <= 12 ? month : 0]);
}

void DailyMissionsPanel::refreshAllButtons() {
    // Only days of the displayed month, since the hidden buttons may hold missions of another.
    for (const Ref<DailyMissionsCalendarButton>& day : activeButtons) day->refresh();
}

void DailyMissionsPanel::setupDebugMission() {
    // The button is optional, and it stays hidden unless the environment asks for it.
    if (!testButton) return;
    testButton->object().setActive(EnvironmentController::boolForKey("showQAPanel"));
    if (!testButton->object().activeSelf()) return;
    testButton->setup(DailyMissionController::instance()->testMission(), today_);
    testButton->refresh();
    // Must come after `setup`, which writes the day's number into the same label.
    testButton->dayNumberText->text = "(T)";
}

// --- Its buttons

void DailyMissionsPanel::showToday() {
    // Uses the day last read from the clock, and does nothing if that day has no mission.
    if (const auto mission = DailyMissionController::instance()->missionOn(today_))
        DailyMissionDetailPanel::instance()->open(mission, today_);
}

// The caller names the back button to withdraw, since the explanation opens from the calendar as
// well as from a mission's details.
void DailyMissionsPanel::showInfoInPlaceOf(const std::string& backButton) {
    PanelHelper& panels = *GameController::instance()->interfacePanels;
    panels.moveInPanelWithName("DailyMissionsInfoPanel", 0.1f);
    panels.withdrawPanelWithName(backButton);
    headerText->setActive(false);
}

void DailyMissionsPanel::hideInfo() {
    PanelHelper& panels = *GameController::instance()->interfacePanels;
    // The button that was withdrawn is not stored; whether the detail panel is showing tells which
    // one to bring back.
    const bool isInDetail = panels.panelIsShowing("DailyMissionDetailPanel");
    panels.moveInPanelWithName(isInDetail ? "DailyMissionDetailBackButton" : "DailyMissionsBackButton", 0.1f);
    panels.moveOutPanelWithName("DailyMissionsInfoPanel");
    headerText->setActive(true);
}

}  // namespace game
