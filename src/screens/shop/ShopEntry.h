#pragma once
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "store/ShopSKU.h"

namespace game {

class LocalizedUIText;

/// A row of the shop: one pack, and the button that gets it.
class ShopEntry : public Component {
public:
    Ref<Image> icon;
    Ref<Button> button;
    Ref<Texture> purpleUp, purpleHighlight, purplePressed, orangeUp, orangeHighlight, orangePressed, redUp,
        redHighlight, redPressed;
    Ref<Label> price, count;
    Ref<LocalizedUIText> displayName, desc, offerwall;

    Ref<ShopSKU> sku;

    void enabled() override { UpdateUI(); }
    void SetSKU(const Ref<ShopSKU>& pack);
    void UpdateUI();
    void UpdatePriceDisplay() { UpdatePurchasable(); }
    void UpdatePurchasable();
    /// Earned by tasks at a service, not bought.
    bool IsOfferWall() const;
    void entryWasPressed();

private:
    void UpdateCount();
    void UpdateButtonText();
    void dressButton(const Ref<Texture>& up, const Ref<Texture>& highlight, const Ref<Texture>& pressed);
    int firstCount() const { return sku->items.empty() ? 0 : sku->items.front().count; }
};

}  // namespace game
