/*
 * Fills a list row from the name of a level and paints it in a normal or a focused look. setup
 * comes first and finds the level, its texts and its icon. The colour methods and revertFocus then
 * change only colours, sizes and whether the icon is seen, and remember the normal colours for the
 * way back.
 */
#include "screens/options/DifficultyListing.h"

#include <algorithm>

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/WidgetRect.h"
#include "screens/options/DifficultyTexts.h"

namespace game {

RECORD(DifficultyLevelDisplay) {
    FIELD(difficulty);
    FIELD(icon);
    FIELD(description);
}

COMPONENT(DifficultyListing) {
    FIELD(labelText);
    FIELD(numberText);
    FIELD(normalTextSize);
    FIELD(focusedTextSize);
    FIELD(focusImage);
    FIELD(numberImage);
    FIELD(bannerImage);
    FIELD(icon);
    FIELD(difficultyDisplayInfo);
}

WidgetRect& DifficultyListing::rectTransform() { return *object().component<WidgetRect>(); }
std::string DifficultyListing::LocalizedName() const { return difficultyName(level); }

void DifficultyListing::setup(int index, const std::string& levelName) {
    diffLevel = levelName;
    level = DifficultyController::getDifficultyFromString(levelName);
    labelText->text = LocalizedName();
    // The index counts from 0 and the player from 1, so index 0 shows "1".
    numberText->text = std::to_string(index + 1);
    const auto display = std::ranges::find(difficultyDisplayInfo, level, &DifficultyLevelDisplay::difficulty);
    // A level without an entry gets no picture, rather than keeping the one from an earlier setup.
    icon->picture = display == difficultyDisplayInfo.end() ? nullptr : display->icon;
    description = difficultyDescription(level);
}

void DifficultyListing::setBannerColours(Color banner, Color number) {
    // Painted and remembered together, so that revertFocus returns to these colours.
    bannerImage->color = lastBannerColour = banner;
    numberImage->color = lastNumberColour = number;
}

void DifficultyListing::setFocusColours(Color banner, Color number) {
    // Read before show paints over them. revertFocus has to come between two calls, or the second
    // would remember the focus colours as the normal ones.
    lastBannerColour = bannerImage->color;
    lastNumberColour = numberImage->color;
    show(banner, number, true);
}

void DifficultyListing::show(Color banner, Color number, bool focused) {
    bannerImage->color = banner;
    numberImage->color = number;
    labelText->greatestSize = numberText->greatestSize = float(focused ? focusedTextSize : normalTextSize);
    // The object is switched off and the picture kept, so it is there again at the next focus.
    icon->object().setActive(focused);
}

}  // namespace game
