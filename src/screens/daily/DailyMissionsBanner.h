#pragma once
#include <memory>

#include "engine/core/Component.h"
#include "ui/lists/IScrollPanel.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

struct DailyMission;

/// One mission as the row of a list, from which it is played or bought.
class DailyMissionsBanner : public Component, public IScrollListing {
public:
    Ref<Label> dayNumberText, missionText;
    Ref<SceneObject> ticketImage;  // shows when the mission is won
    Ref<Image> dateBannerImage, bannerImage;

    std::shared_ptr<DailyMission> mission;
    bool visible = false;

    void setup();
    void setupAsUnavailable();
    void playMission();
    void unlockMission();

    void setBannerColours(const Color& date, const Color& banner);
    /// Until `revertFocus`.
    void setFocusColours(const Color& date, const Color& banner);
    void revertFocus() override;
    WidgetRect& rectTransform() override;

private:
    Color lastDateColour = Color::white, lastBannerColour = Color::white;
};

}  // namespace game
