#pragma once
#include "engine/core/SceneObject.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

/// The labels and buttons around a carousel. Its button bar hands them over; any of them may be missing.
struct CarouselWidgets {
    using Thing = engine::Ref<engine::SceneObject>;
    using Text = engine::Ref<engine::Label>;

    Text itemNameLabel, itemInfoLabel, priceLabel, progressionLabel, creditsLabel;
    engine::Ref<engine::Image> itemNameSlug, linkButtonImage;
    Thing linkButton, linkLabel, shareButton, creditsButton, levelParent;
    Thing playButton, buyButton, lockButton, infoButton, rentButton, coinButton, ticketButton;
    Thing prizeArrow, duplicatePrizeBubble, uniquePrizeBubble;
};

// These pass over a widget that is missing.
void showWidget(engine::SceneObject* widget, bool shown);
void showWidget(engine::Component* widget, bool shown);
void writeLabel(engine::Label* label, std::string text);

}  // namespace game
