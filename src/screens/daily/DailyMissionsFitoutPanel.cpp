/*
 * Updates the way to the calendar each time the hangar panel moves in: whether it is there at all,
 * whether it is live, and the day's number on it.
 */
#include "screens/daily/DailyMissionsFitoutPanel.h"

#include <chrono>
#include <string>

#include "config/ConfigurationController.h"
#include "store/CloudTime.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(DailyMissionsFitoutPanel) {
    FIELD(dailyMissionsButtonParent);
    FIELD(dailyMissionsButton);
    FIELD(dailyMissionButtonGreyedOut);
    FIELD(dateText);
    FIELD(dateTextOffline);
    MESSAGE(panelWillMoveIn);
}

void DailyMissionsFitoutPanel::panelWillMoveIn() {
    // Hides both forms of the button at once, whatever `showLive` chooses below.
    dailyMissionsButtonParent->setActive(EconomyController::goldenTicketsUnlocked() &&
                                         !ConfigurationController::KioMode());
    CloudTime::IsReady() ? turnOnDailyMissionButton() : offlineDailyMissionButton();
    // In UTC, unlike the calendar.
    const std::chrono::year_month_day date = std::chrono::floor<std::chrono::days>(CloudTime::UtcTime());
    // Both labels get the number, since either form may be the one that shows.
    dateText->text = dateTextOffline->text = std::to_string(unsigned(date.day()));
}

void DailyMissionsFitoutPanel::showLive(bool live) {
    dailyMissionsButton->setActive(live);
    dailyMissionButtonGreyedOut->setActive(!live);
}

}  // namespace game
