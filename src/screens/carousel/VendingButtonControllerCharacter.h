#pragma once
#include <string>

#include "screens/carousel/VendingButtonController.h"

namespace game {

class CarouselSelector;

/// The buttons around the pilots.
class VendingButtonControllerCharacter : public VendingButtonController {
public:
    Ref<SceneObject> linkButton, linkLabel, shareButton;
    Ref<Image> linkButtonImage;
    Ref<Label> lockedName;  // on the banner: how the pilot is won
    Ref<SceneObject> nameBannerObject, levelButtonObject, levelParent;
    Ref<SceneObject> levelNews;  // on a level whose gifts the player has not looked at
    Ref<SceneObject> prizeArrow, coinButton, ticketButton, duplicatePrizeBubble, uniquePrizeBubble;
    Ref<SceneObject> variantButton;
    Ref<CarouselSelector> selector;

    /// The level of a pilot that the player has, or else the banner with these words.
    void SetLockedState(bool unlocked, const std::string& lockedLabel);
    void shareButtonWasPressed();
    void characterNameButtonWasPressed();
    void SwitchVariantButtonWasPressed();

private:
    void attachVendor() override;
    void showSelection(CarouselItemSlot& slot) override;
};

}  // namespace game
