/*
 * Presents a mission as a list row and starts or buys it. `mission` must be set before `setup`,
 * `playMission` or `unlockMission`, which use it unchecked; `setupAsUnavailable` does without it.
 * The row's two colours are kept aside while it has the focus, so that they can be put back.
 */
#include "screens/daily/DailyMissionsBanner.h"

#include <string>
#include <utility>

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/WidgetRect.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMission.h"
#include "gameflow/daily/Objective.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(DailyMissionsBanner) {
    FIELD(dayNumberText);
    FIELD(missionText);
    FIELD(ticketImage);
    FIELD(dateBannerImage);
    FIELD(bannerImage);
    MESSAGE(playMission);
    MESSAGE(unlockMission);
}

void DailyMissionsBanner::setup() {
    const bool isWon = mission->isCompleted();
    dayNumberText->text = std::to_string(unsigned(mission->date.day()));
    missionText->text =
        isWon ? LocalizationController::stringForKey("mission_end_success") : mission->objective->localizedName();
    ticketImage->setActive(isWon);
    // A won mission leaves the flag as it was.
    if (!isWon) visible = true;
}

void DailyMissionsBanner::setupAsUnavailable() {
    ticketImage->setActive(false);
    missionText->text = "???";
    visible = false;
}

void DailyMissionsBanner::playMission() { GameController::instance()->playDailyMission(mission); }

void DailyMissionsBanner::unlockMission() {
    // Plays only after a purchase that went through; a mission already unlocked is left to
    // `playMission`.
    if (!mission->isUnlocked() && mission->buy()) playMission();
}

void DailyMissionsBanner::setBannerColours(const Color& date, const Color& banner) {
    lastDateColour = date;
    lastBannerColour = banner;
    // Applies the colours just stored, which also ends a focus.
    revertFocus();
}

// Keeps the colours it replaces. A second call before `revertFocus` would store the focus colours
// as the ones to return to.
void DailyMissionsBanner::setFocusColours(const Color& date, const Color& banner) {
    lastDateColour = std::exchange(dateBannerImage->color, date);
    lastBannerColour = std::exchange(bannerImage->color, banner);
}

void DailyMissionsBanner::revertFocus() {
    dateBannerImage->color = lastDateColour;
    bannerImage->color = lastBannerColour;
}

WidgetRect& DailyMissionsBanner::rectTransform() { return *object().component<WidgetRect>(); }

}  // namespace game
