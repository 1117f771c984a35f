#pragma once
#include "progression/pilots/VendingItemController.h"

namespace game {

class NotEnoughCurrencyPanel;

/// The carousel of boosts: what a flight starts with. Coins or a video rent one, golden tickets buy it for good.
class SlotItemController : public VendingItemController {
public:
    // --- Handed over by its button bar
    Ref<Label> ticketsPriceLabel, rentLabel, disabledPriceLabel, itemName_locked;
    Ref<SceneObject> coinsBanner, ticketsBanner, videoBanner, disabledCoinButton, disabledAdButton;
    Ref<NotEnoughCurrencyPanel> currencyErrorPanel;

    void bootstrap() override;
    void showPanels() override { showPanelsWith("ItemSelectBackButton"); }
    /// The way back then leads to the end of the flight.
    void showFromQuestRewardPanels() { showPanelsWith("ItemSelectFromBoostBackButton"); }

    void playButtonWasPressed() override { equipItem(); }
    void buyButtonWasPressed() override;
    void buyTicketsButtonWasPressed() override;
    /// Shows the video for which a boost is lent.
    void infoButtonWasPressed() override;
    void equipItem() { equip(currentSelection); }

    void activatePlayButton() override;
    void activateBuyButton() override;
    void activateInfoButton() override {}
    void activateLockButton() override {}

    /// The model of a boost; none, with an error, for an id that is none.
    Ref<SceneObject> grabGeoForID(const std::string& itemId) const;
    std::vector<std::string> allItemIDs() const;
    void UnlockWeaponShowInterstitial();

private:
    void showPanelsWith(const char* backButton);
    void unlockBoostNotification(const std::string& boostId);
    void popBoostNotification(const std::string& boostId);
    void blinkEquipButton();
    void updateItemDisplay();
    void equip(Ref<CarouselItemSlot> slot);
    bool canPay(int price, int balance, bool inTickets);
    void completePurchase(bool forGood);
    void videoAdDidComplete(const std::string& boostId, bool rewarded);
};

}  // namespace game
