/*
 * Declares a list row for one difficulty level and the entries from which it takes its icon. setup
 * has to fill the row before it is of use; after that the list changes it between a normal and a
 * focused look.
 */
#pragma once
#include <string>
#include <vector>

#include "engine/draw/Texture.h"
#include "gameflow/DifficultyController.h"
#include "ui/lists/IScrollPanel.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

struct DifficultyLevelDisplay {
    DifficultyLevel difficulty = DifficultyLevel::Easy;
    Ref<Texture> icon;
    std::string description;
};

/// One level as a row of a list.
class DifficultyListing : public Component, public IScrollListing {
public:
    Ref<Label> labelText, numberText;
    int normalTextSize = 30, focusedTextSize = 40;
    Ref<SceneObject> focusImage;
    Ref<Image> numberImage, bannerImage, icon;
    // Searched by level, so the order is free; of two entries for the same level the first counts.
    std::vector<DifficultyLevelDisplay> difficultyDisplayInfo;

    // diffLevel keeps the name that setup was given, and level below the value read from it.
    std::string description, diffLevel;
    DifficultyLevel level = DifficultyLevel::Hard;

    void setup(int index, const std::string& levelName);
    std::string LocalizedName() const;
    void setBannerColours(Color banner, Color number);
    void setFocusColours(Color banner, Color number);
    void revertFocus() override { show(lastBannerColour, lastNumberColour, false); }
    WidgetRect& rectTransform() override;

private:
    void show(Color banner, Color number, bool focused);

    // The colours without focus: both colour methods write them, and revertFocus paints with them.
    Color lastBannerColour = Color::white, lastNumberColour = Color::white;
};

}  // namespace game
