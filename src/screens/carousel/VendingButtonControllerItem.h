#pragma once
#include "screens/carousel/VendingButtonController.h"

namespace game {

class NotEnoughCurrencyPanel;

/// The buttons around the boosts.
class VendingButtonControllerItem : public VendingButtonController {
public:
    Ref<SceneObject> disabledCoinButton, disabledAdButton;
    Ref<Label> disabledPriceLabel, ticketsPriceLabel, rentLabel;
    Ref<Label> lockedNameLabel;
    Ref<Label> descriptionLabel;  // takes the text whose key is the boost's `secretInfoKey`
    Ref<SceneObject> coinsBanner, ticketsBanner, videoBanner;
    Ref<NotEnoughCurrencyPanel> currencyErrorPanel;

private:
    void attachVendor() override;
    void showSelection(CarouselItemSlot& slot) override;
};

}  // namespace game
