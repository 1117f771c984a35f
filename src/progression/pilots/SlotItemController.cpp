#include "progression/pilots/SlotItemController.h"

#include "config/EnvironmentController.h"
#include "engine/interface/Label.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "player/battery/GunBattery.h"
#include "player/battery/UpgradeController.h"
#include "player/pickups/PowerupController.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/rewards/NotEnoughCurrencyPanel.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "services/GameOnlineParameter.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/SegmentController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

COMPONENT(SlotItemController) {
    BASE(VendingItemController);
    MESSAGE(UnlockWeaponShowInterstitial);
}

void SlotItemController::bootstrap() {
    VendingItemController::bootstrap();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "BoostShouldUnlockNotification", &SlotItemController::unlockBoostNotification);
    server.addObserver(*this, "PopBoost", &SlotItemController::popBoostNotification);
    server.addObserver(*this, "GameShouldLoadNotification", &SlotItemController::updateItemDisplay);
    if (!EconomyController::itemIsUnlocked(defaultItemKey)) EconomyController::unlockItem(defaultItemKey);
}

void SlotItemController::updateItemDisplay() {
    if (EconomyController::playerStringForKey(stateKey).empty())
        EconomyController::setPlayerStringForKey(stateKey, defaultItemKey);
}

// --- Opening

void SlotItemController::showPanelsWith(const char* backButton) {
    GameController& game = *GameController::instance();
    for (const char* panel :
         {"CoinsPanel", "TicketsPanel", backButton, "ItemSelectPanelName", "ItemSelectPanelButtons"})
        game.showPanelWithName(panel);
}

void SlotItemController::unlockBoostNotification(const std::string& boostId) {
    EconomyController::unlockItemForLimitedTime(boostId);
    show(boostId, true);
    showFromQuestRewardPanels();
    blinkEquipButton();
}

void SlotItemController::popBoostNotification(const std::string& boostId) {
    show(boostId, true);
    showPanels();
    blinkEquipButton();
}

void SlotItemController::blinkEquipButton() {
    // The button hears only while it shows, which it does once the row has settled on the boost.
    AnimationHelper::playAfterDelay(this, 0.1f, [] { post("BlinkyEquipButton"); });
}

// --- Buttons

void SlotItemController::activatePlayButton() {
    showWidget(playButton, true);
    for (const Ref<SceneObject>& offer : {coinsBanner, ticketsBanner, videoBanner}) showWidget(offer, false);
    showWidget(itemNameLabel, true);
    showWidget(itemName_locked, false);
}

void SlotItemController::activateBuyButton() {
    const SpecialCharacterController& prices = *SpecialCharacterController::instance();
    const std::string id = currentSelectedID();
    const int coins = prices.costForItem(id), tickets = prices.ticketCostForItem(id);
    writeLabel(priceLabel, std::to_string(coins));
    writeLabel(ticketsPriceLabel, std::to_string(tickets));
    writeLabel(rentLabel, LocalizationController::stringForKey("BOOST_RENT", 2));
    showWidget(playButton, false);
    showWidget(infoButton, false);
    showWidget(coinsBanner, coins >= 0);
    showWidget(ticketsBanner, tickets >= 0);
    showWidget(videoBanner, prices.itemShowsAd(id) && AdNetworkController::instance().isVideoAvailable());
    if (itemNameLabel) writeLabel(itemName_locked, itemNameLabel->text);
    showWidget(itemNameLabel, false);
    showWidget(itemName_locked, true);
}

void SlotItemController::equip(Ref<CarouselItemSlot> slot) {
    GameController& game = *GameController::instance();
    const bool isOwned = slot && slot->isUnlocked();
    const std::string before = EconomyController::playerStringForKey(stateKey);
    // The coin doubler also works without being put on: whatever else the player flies with stays.
    const bool staysAside = isOwned && slot->itemIdKey == game.powerups->coinDoublerItemID && before != kNoBoost &&
                            EconomyController::itemIsUnlocked(before);
    if (isOwned && !staysAside) EconomyController::setPlayerStringForKey(stateKey, slot->itemIdKey);
    if (!isOpen()) return;  // the player has left while the purchase was celebrated
    if (const Ref<UpgradeController> upgrades = findComponent<UpgradeController>(); upgrades && isOwned) {
        const bool wasQuiet = std::exchange(*UpgradeController::suppressUpgradeStatus, true);
        upgrades->resetUpgrade();
        UpgradeController::suppressUpgradeStatus = wasQuiet;
        game.player->guns->setGunLevelNormal();  // take-off hands them out again, and they would add up
    }
    hide();
}

// --- Paying

/// A price below zero is that of an item whose line in the configuration names none: it is not for sale.
bool SlotItemController::canPay(int price, int balance, bool inTickets) {
    if (price < 0 || currentSelection->isUnlocked()) return false;
    if (balance >= price) return true;
    if (currencyErrorPanel) {
        currencyErrorPanel->isGoldenTickets = inTickets;
        currencyErrorPanel->showPanels();
    }
    return false;
}

void SlotItemController::buyButtonWasPressed() {
    const int price = SpecialCharacterController::instance()->costForItem(currentSelectedID());
    if (!canPay(price, EconomyController::playerWallet(), false)) return;
    EconomyController::incrementWallet(-price);
    post("CoinsSpentOnBoostNotification", price);
    completePurchase(false);
}

void SlotItemController::buyTicketsButtonWasPressed() {
    const int price = SpecialCharacterController::instance()->ticketCostForItem(currentSelectedID());
    if (!canPay(price, EconomyController::playerGoldenTickets(), true)) return;
    EconomyController::incrementGoldenTickets(-price, "PurchasingBoost", true);
    completePurchase(true);
}

void SlotItemController::completePurchase(bool forGood) {
    const std::string id = currentSelectedID();
    if (const auto achievements = findComponent<AchievementController>()) achievements->CountUniqueItem(id);
    post("UsedBoostWithIDFromUpgradeScreen", id);
    forGood ? EconomyController::unlockItem(id) : EconomyController::unlockItemForLimitedTime(id);
    EconomyController::incrementBoostsActivated();
    EconomyController::incrementBoostsPurchasedPerSession();
    celebrateSelection();
    AnimationHelper::playAfterDelay(this, 0.5f, [this, bought = currentSelection] { equip(bought); });
    ZoomlyWelkinAnalyticsController::logEventPamba(forGood ? "PAMBA_WEAPON_UNLOCK" : "PAMBA_WEAPON_RENT",
                                                   {{"weapon", id}});
    later("UnlockWeaponShowInterstitial", 2);
}

// --- Adverts

void SlotItemController::UnlockWeaponShowInterstitial() {
    AdNetworkController& adverts = AdNetworkController::instance();
    if (!GameOnlineParameter::GetBool("interstitial_after_new_character", false) ||
        !adverts.canShowInterstitial(true, GameAdPlacement::AFTER_NEW_BUBBLE))
        return;
    if (GameController::instance()->playerIsActive) return;  // two seconds are enough to take off
    adverts.showInterstitialAfterNewBubble();
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_INTERSTITIAL_SHOW ", {{"source", std::string("new_weapon")}});
}

void SlotItemController::infoButtonWasPressed() {
    AdNetworkController::instance().showVideoInTheDark(
        GameAdPlacement::INFO_BUTTON_WAS_PRESSED,
        [self = Ref(*this), id = currentSelectedID()](bool rewarded) { self->videoAdDidComplete(id, rewarded); });
}

void SlotItemController::videoAdDidComplete(const std::string& boostId, bool rewarded) {
    if (!rewarded) return;
    const int credits = EnvironmentController::intForKey("engine ads earned credits");
    ZDebug::Log("DID SHOW AD, AND IT WAS GOOD? ", credits);
    if (credits < 1) return;
    SegmentController::setPlayerInSegment(PlayerSegment::boostAdsWatcher);
    SegmentController::watchedBoostAd();
    EconomyController::incrementAdsPerSession();
    EconomyController::incrementBoostsWithAdsPerSession();
    EconomyController::incrementBoostsActivated();
    EconomyController::unlockItemForLimitedTime(boostId);
    celebrateSelection();
}

// --- For others

Ref<SceneObject> SlotItemController::grabGeoForID(const std::string& itemId) const {
    for (const Ref<CarouselItemSlot>& slot : allItems)
        if (slot->itemIdKey == itemId && slot->swapper && !slot->swapper->modelsToSwap.empty())
            return slot->swapper->modelsToSwap.front();
    ZDebug::LogError("[SlotItemController] Couldn't find any geo for '", itemId, "'");
    return nullptr;
}

std::vector<std::string> SlotItemController::allItemIDs() const {
    std::vector<std::string> ids;
    for (const Ref<CarouselItemSlot>& slot : allItems) ids.push_back(slot->itemIdKey);
    return ids;
}

}  // namespace game
