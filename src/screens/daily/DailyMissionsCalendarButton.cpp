/*
 * Shows the state of one calendar day and opens its mission. `setup` hands over the mission and
 * today's date, and `refresh` then turns both into images and a button that can or cannot be
 * pressed; it has to run again whenever the mission's state changes.
 */
#include "screens/daily/DailyMissionsCalendarButton.h"

#include <string>
#include <utility>

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "gameflow/daily/DailyMission.h"
#include "screens/daily/DailyMissionDetailPanel.h"
#include "screens/daily/DailyMissionsPanel.h"

namespace game {

COMPONENT(DailyMissionsCalendarButton) {
    FIELD(dayNumberText);
    FIELD(lockedImages);
    FIELD(unlockedImages);
    FIELD(completedImages);
    FIELD(todayImages);
    FIELD(inFutureImages);
    FIELD(highlightImage);
    FIELD(fingerAnchor);
    MESSAGE(ShowInfo);
}

Ref<Button> DailyMissionsCalendarButton::button() const { return object().componentBelow<Button>(true); }

void DailyMissionsCalendarButton::setup(std::shared_ptr<DailyMission> newMission, std::chrono::year_month_day today) {
    mission = std::move(newMission);
    today_ = today;
    dayNumberText->text = mission ? std::to_string(unsigned(mission->date.day())) : "--";
}

// The order of the checks decides: a mission won today looks completed, not like today's, and one
// of a later date looks future even if it is unlocked.
const DailyMissionsCalendarButton::Images& DailyMissionsCalendarButton::look() const {
    if (!mission) return inFutureImages;
    if (mission->isCompleted()) return completedImages;
    if (mission->date > today_) return inFutureImages;
    if (mission->date == today_) return todayImages;
    return mission->isUnlocked() ? unlockedImages : lockedImages;
}

void DailyMissionsCalendarButton::refresh() {
    const Images& chosen = look();
    // All images go out before the chosen ones come on, so one that stands in two lists still ends
    // up lit.
    for (const Images* images : {&lockedImages, &unlockedImages, &completedImages, &todayImages, &inFutureImages})
        for (const Ref<SceneObject>& image : *images) image->setActive(false);
    for (const Ref<SceneObject>& image : chosen) image->setActive(true);
    // Compares addresses, not contents: `look` returns a reference to one of the member lists, so
    // two empty lists still differ.
    const bool canBePressed = &chosen != &completedImages && &chosen != &inFutureImages;
    highlightImage->setActive(canBePressed);
    button()->interactable = canBePressed;
    // Days other than today return here, so that they neither hide nor move the anchor.
    if (!fingerAnchor || !mission || mission->date != today_) return;
    fingerAnchor->setActive(canBePressed);
    fingerAnchor->setPosition(object().position());
}

void DailyMissionsCalendarButton::ShowInfo() {
    if (!mission) return;
    DailyMissionDetailPanel::instance()->open(mission, today_);
    DailyMissionsPanel::instance()->setDefaultSelectable(button());
}

}  // namespace game
