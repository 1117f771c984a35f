/*
 * Shows one of a row's three stars, hides the others and gives count and rank the same colour. The
 * star passed in has to be one of the three, or all of them are hidden.
 */
#include "screens/records/AchievementLevelListing.h"

namespace game {

COMPONENT(AchievementLevelListing) {
    FIELD(unlockedStar);
    FIELD(inProgressStar);
    FIELD(lockedStar);
    FIELD(countText);
    FIELD(rankText);
    FIELD(unlockedColor);
    FIELD(inProgressColor);
    FIELD(lockedColor);
}

void AchievementLevelListing::show(const Ref<SceneObject>& star, const Color& color) {
    for (const Ref<SceneObject>& each : {unlockedStar, inProgressStar, lockedStar}) each->setActive(each == star);
    countText->color = rankText->color = color;
}

}  // namespace game
