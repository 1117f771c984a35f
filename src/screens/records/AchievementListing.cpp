/*
 * Fills one row of a list of achievements and switches it between a resting and a focused look.
 * achievementGroup has to be set before setup, which reads through it unchecked. The resting
 * colour is kept in bannerColour_, so that revertFocus can paint it back after setFocusColours.
 */
#include "screens/records/AchievementListing.h"

#include <string>

#include "engine/interface/WidgetRect.h"
#include "progression/achievements/AchievementGroup.h"

namespace game {

COMPONENT(AchievementListing) {
    FIELD(achievementText);
    FIELD(numberText);
    FIELD(normalTextSize);
    FIELD(focusedTextSize);
    FIELD(starParents);
    FIELD(inProgressStars);
    FIELD(unlockedStars);
    FIELD(bannerImage);
    FIELD(icon);
}

void AchievementListing::setup(int index) {
    const AchievementGroup& group = *achievementGroup;
    achievementText->text = group.LocalizedName(1);
    numberText->text = std::to_string(index + 1);
    icon->picture = group.icon;
    for (std::size_t i = 0; i < inProgressStars.size(); ++i) {
        // Levels count from 1, the star lists from 0: for a group of two levels, i = 2 means level
        // 3, so that parent is hidden and its stars stay untouched.
        const int level = int(i) + 1;
        starParents.at(i)->setActive(level <= group.levelCount());
        if (level > group.levelCount()) continue;
        unlockedStars.at(i)->setActive(group.LevelUnlocked(level));
        inProgressStars[i]->setActive(level == group.currentLevel() && group.ProgressForLevel(level) > 0);
    }
}

void AchievementListing::setBannerColours(const Color& colour) {
    bannerColour_ = colour;
    revertFocus();
}

void AchievementListing::setFocusColours(const Color& colour) {
    bannerImage->color = colour;
    showFocus(true);
}

void AchievementListing::revertFocus() {
    bannerImage->color = bannerColour_;
    showFocus(false);
}

void AchievementListing::showFocus(bool focused) {
    achievementText->greatestSize = numberText->greatestSize = float(focused ? focusedTextSize : normalTextSize);
    // The icon belongs to the focused row alone, and without a picture it stays hidden.
    icon->object().setActive(focused && icon->picture);
}

WidgetRect& AchievementListing::rectTransform() { return *object().component<WidgetRect>(); }

}  // namespace game
