/*
 * Fills one shop row from a pack and keeps its count and button in step with it. SetSKU comes
 * first, since the other updates read the pack it stores. Packs whose name marks them as an
 * offerwall show a text in place of the price, and a press opens that offerwall.
 */
#include "screens/shop/ShopEntry.h"

#include <string>

#include "engine/core/Text.h"
#include "progression/rewards/GoldenTicketShop.h"
#include "ui/language/LocalizedUIText.h"

namespace game {

COMPONENT(ShopEntry) {
    FIELD(icon);
    FIELD(button);
    FIELD(purpleUp);
    FIELD(purpleHighlight);
    FIELD(purplePressed);
    FIELD(orangeUp);
    FIELD(orangeHighlight);
    FIELD(orangePressed);
    FIELD(redUp);
    FIELD(redHighlight);
    FIELD(redPressed);
    FIELD(price);
    FIELD(count);
    FIELD(displayName);
    FIELD(desc);
    FIELD(offerwall);
    MESSAGE(entryWasPressed);
}

// The pack is stored before UpdateUI runs, which does nothing without one. A button colour other
// than these three leaves the button's pictures as they are.
void ShopEntry::SetSKU(const Ref<ShopSKU>& pack) {
    sku = pack;
    icon->picture = sku->icon;
    displayName->UpdateWithKey(sku->localizedNameKey());
    desc->UpdateWithKey(sku->localizedDescriptionKey());
    if (sku->buttonColor == ShopButtonColor::Purple) dressButton(purpleUp, purpleHighlight, purplePressed);
    if (sku->buttonColor == ShopButtonColor::Orange) dressButton(orangeUp, orangeHighlight, orangePressed);
    if (sku->buttonColor == ShopButtonColor::Red) dressButton(redUp, redHighlight, redPressed);
    button->object().name = sku->name + "_Button";
    UpdateUI();
}

void ShopEntry::dressButton(const Ref<Texture>& up, const Ref<Texture>& highlight, const Ref<Texture>& pressed) {
    button->object().component<Image>()->picture = up;
    button->highlightedPicture = highlight;
    button->pressedPicture = pressed;
}

// enabled() can come before a pack is set, hence the early return.
void ShopEntry::UpdateUI() {
    if (!sku) return;
    UpdateCount();
    UpdateButtonText();
}

// Needs a pack. Consumables can be bought again and stay pressable; others go dead once all their
// items are unlocked.
void ShopEntry::UpdatePurchasable() {
    button->interactable = sku->consumable || !sku->allItemsUnlocked();
    UpdateUI();
}

// The x is drawn at 0.7 of the font size, cut to a whole number: size 45 and count 5 give
// "<size=31>x</size>5".
void ShopEntry::UpdateCount() {
    count->text = "<size=" + std::to_string(int(count->fontSize * 0.7f)) + ">x</size>" + std::to_string(firstCount());
}

bool ShopEntry::IsOfferWall() const { return lowered(sku->name).find("offerwall") != std::string::npos; }

// The count decides the wording: 0 invites the player to earn, 3 to claim.
void ShopEntry::UpdateButtonText() {
    offerwall->object().setActive(IsOfferWall());
    price->object().setActive(!IsOfferWall());
    if (IsOfferWall())
        offerwall->UpdateWithKey(firstCount() <= 0 ? "ticket_shop_offerwall_earn_free" : "ticket_shop_offerwall_claim");
}

void ShopEntry::entryWasPressed() {
    if (IsOfferWall()) GoldenTicketShop::instance()->openOfferwall(sku->name);
}

}  // namespace game
