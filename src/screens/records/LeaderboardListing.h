/*
 * Keeps one entry together with the widgets that display it, and switches the row between two
 * looks. Gaining and losing focus both go through show(), which takes a colour and a text size:
 * the caller's colour at focusedTextSize, or lastBannerColour at normalTextSize.
 */
#pragma once
#include "engine/core/Component.h"
#include "services/leaderboards/LeaderboardEntry.h"
#include "ui/lists/IScrollPanel.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

/// One row of the leaderboard.
class LeaderboardListing : public Component, public IScrollListing {
public:
    Ref<Label> nameText, rankText, scoreText, pilotText, boostText;
    int normalTextSize = 28, focusedTextSize = 34;
    Ref<SceneObject> selfImage, friendImage;
    Ref<Image> bannerImage, icon, boostIcon;

    LeaderboardEntry leaderboardEntry;

    void setup(const LeaderboardEntry& entry);
    void setBannerColours(Color colour);
    void setFocusColours(Color colour) { show(colour, focusedTextSize); }
    void revertFocus() override { show(lastBannerColour, normalTextSize); }
    WidgetRect& rectTransform() override;

private:
    void show(Color colour, int textSize);

    Color lastBannerColour = Color::white;
};

}  // namespace game
