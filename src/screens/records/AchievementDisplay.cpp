/*
 * Shows one reached level of an achievement, which has to be put into the static achievementToShow
 * before the panel comes in. panelWillMoveIn fills name, icon and stars from it, and
 * panelDidMoveOut posts that the display is done.
 */
#include "screens/records/AchievementDisplay.h"

#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(AchievementDisplay) {
    FIELD(nameText);
    FIELD(icon);
    FIELD(starParents);
    FIELD(unlockedStars);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveOut);
}

void AchievementDisplay::panelWillMoveIn() {
    // Taken out and left empty, so that the same level is not shown twice. If there was none,
    // isShowing and the widgets stay as they were.
    const auto reached = std::exchange(*achievementToShow, std::nullopt);
    if (!reached) return ZDebug::LogError("No achievement data to show!");
    isShowing = true;
    ZDebug::Log("showing reward for group: ", reached->group->id);
    nameText->text = reached->group->LocalizedName(reached->level);
    if (icon) icon->picture = reached->group->icon;
    UpdateDots(reached->level, reached->group->levelCount());
}

void AchievementDisplay::UpdateDots(int level, int count) {
    for (std::size_t i = 0; i < unlockedStars.size(); ++i) {
        // At level 2 of 3 with five stars, three parents are seen and two of them are filled.
        // There must be a parent for each star, or at throws.
        starParents.at(i)->setActive(int(i) < count);
        unlockedStars[i]->setActive(int(i) < level);
    }
}

void AchievementDisplay::panelDidMoveOut() {
    isShowing = false;
    post("AchievementDisplayFinishedNotification");
}

}  // namespace game
