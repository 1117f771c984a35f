#pragma once
#include <vector>

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "ui/lists/IScrollPanel.h"

namespace game {

class AchievementGroup;

/// A row of the list of achievements: a name, and a star for each level.
class AchievementListing : public Component, public IScrollListing {
public:
    Ref<Label> achievementText, numberText;
    int normalTextSize = 26, focusedTextSize = 32;
    std::vector<Ref<SceneObject>> starParents, inProgressStars, unlockedStars;
    Ref<Image> bannerImage, icon;

    const AchievementGroup* achievementGroup = nullptr;

    void setup(int index);
    void setBannerColours(const Color& colour);
    void setFocusColours(const Color& colour);
    void revertFocus() override;
    WidgetRect& rectTransform() override;

private:
    void showFocus(bool focused);

    Color bannerColour_ = Color::white;
};

}  // namespace game
