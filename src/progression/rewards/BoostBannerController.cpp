/*
 * Chooses a boost when the panel is about to move in, shows its spinning head, and hands it over
 * for coins or a video. panelWillMoveIn() settles the item, the price and the kind of offer, and
 * setupOffer() turns them into buttons and labels or cancels the panel. Both ways of taking the
 * boost meet in grant(), which announces the item by notification. isTaken_ lets one showing give
 * one boost, and price and itemID must stay as they are until the offer is taken.
 */
#include "progression/rewards/BoostBannerController.h"

#include <utility>

#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "engine/draw/RenderTexture.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "engine/interface/RawImage.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/ShowAll.h"
#include "gameflow/GameController.h"
#include "progression/pilots/HeadDisplayRenderer.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/prizes/PrizeController.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/SegmentController.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(BoostBannerController) {
    FIELD(displayImage);
    FIELD(priceLabel);
    FIELD(titleLabel);
    FIELD(adButton);
    FIELD(adButtonGrey);
    FIELD(coinButton);
    FIELD(coinSign);
    FIELD(giftSign);
    FIELD(lootTableOfferType);
    FIELD_NAMING(chunkedLootTableBoostItem, "loot table");
    FIELD_NAMING(freeBoostLocString, "text");
    FIELD(theHeadDisplay);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveOut);
    MESSAGE(getBoostWithCoins);
    MESSAGE(getBoostWithAds);
}

// --- The offer

void BoostBannerController::panelWillMoveIn() {
    isTaken_ = false;
    // The buttons of the last showing go first, because the offer below only switches on what it
    // needs.
    showAll({adButton, coinButton, adButtonGrey}, false);
    // The flag is set in getBoostWithCoins() and not when the offer is shown, so a free boost that
    // was ignored is offered again next time.
    if (!EconomyController::playerFlagForKey(kHadFreeBoost)) {
        price = 0;
        itemID = "item_double_guns";
        setupOffer("coins");
        // Must follow setupOffer(), which writes the item's own name into this label.
        titleLabel->text = LocalizationController::stringForKey(freeBoostLocString, titleLabel->text);
        return;
    }
    LootDropTableController& loot = LootDropTableController::instance();
    itemID = loot.dropChunkedLoot(chunkedLootTableBoostItem, 1);
    const std::string type = loot.dropLoot(lootTableOfferType);
    // A price below 0 makes offerForCoins() refuse coins, whatever the wallet holds.
    price = SpecialCharacterController::instance()->costForItem(itemID);
    // On PC the type that was drawn is dropped and the offer is for coins.
    setupOffer(EnvironmentController::isPCversion() ? "coins" : type);
}

void BoostBannerController::panelDidMoveOut() {
    // The renderer may show another head by now, and that one must stay on.
    if (theHeadDisplay && theHeadDisplay->displayedHeadID == itemID) theHeadDisplay->activateHead(false);
}

void BoostBannerController::setupOffer(const std::string& rewardType) {
    titleLabel->text = LocalizationController::stringForKey(itemID);
    if (!theHeadDisplay) theHeadDisplay = findComponent<HeadDisplayRenderer>();
    const bool isShown = chooseHeadToOffer(theHeadDisplay, itemID);
    displayImage->setEnabled(isShown);
    if (!isShown) {
        ZDebug::LogError("hey uh, for some reason we're not working");
        // Without a picture there is no offer: the panel is told not to come in, and the buttons
        // stay hidden.
        return object().send("cancelMoveIn");
    }
    loadCharacterImage(*theHeadDisplay);
    if (rewardType == "ads") offerForVideo();
    if (rewardType == "coins") offerForCoins();
}

bool BoostBannerController::chooseHeadToOffer(const Ref<HeadDisplayRenderer>& renderer, const std::string& item) {
    if (!renderer) return false;
    renderer->activateHead(true);
    return renderer->loadupItem(item);
}

void BoostBannerController::loadCharacterImage(const HeadDisplayRenderer& renderer) {
    displayImage->texture = renderer.headSpinTexture;
}

void BoostBannerController::offerForVideo() {
    adButton->setActive(true);
    // With a video at hand the offer is complete. Otherwise the grey button joins the other one
    // and the panel is told not to come in.
    if (AdNetworkController::instance().canOfferVideo(GameAdPlacement::GET_BOOST_WITH_ADS)) return;
    if (adButtonGrey) adButtonGrey->setActive(true);
    object().send("cancelMoveIn");
}

void BoostBannerController::offerForCoins() {
    const bool canPay = price >= 0 && EconomyController::playerWallet() >= price;
    // With a price of 300 and 200 in the wallet, the offer becomes a video; on PC the coin button
    // is shown but cannot be pressed.
    if (!canPay && !EnvironmentController::isPCversion()) return offerForVideo();
    coinButton->component<Button>()->interactable = canPay;
    priceLabel->text = price > 0 ? std::to_string(price) : "";
    if (coinSign) coinSign->setActive(price > 0);
    // The gift stands for a price of exactly 0. Below 0 neither sign is shown and the price label
    // is empty.
    if (giftSign) giftSign->setActive(price == 0);
    coinButton->setActive(true);
}

// --- Taking it

void BoostBannerController::getBoostWithCoins() {
    // The exchange comes last, so a press that is refused for its price leaves the offer open,
    // while a second press after a paid one stops here.
    if (price < 0 || EconomyController::playerWallet() < price || std::exchange(isTaken_, true)) return;
    ZDebug::Log("BUY!");
    EconomyController::setPlayerFlagForKey(kHadFreeBoost, true);
    EconomyController::incrementWallet(-price);
    post("CoinsSpentOnBoostNotification", price);
    SegmentController::setPlayerInSegment(PlayerSegment::boostRenterCoins);
    SegmentController::rentedBoostWithCoins();
    EconomyController::incrementBoostsPurchasedPerSession();
    grant();
}

void BoostBannerController::getBoostWithAds() {
    // Taken as soon as the video is asked for, so neither button works until videoAdDidComplete()
    // opens the offer again.
    if (std::exchange(isTaken_, true)) return;
    GameController::instance()->showVideoAd([self = Ref(*this)](bool rewarded) { self->videoAdDidComplete(rewarded); },
                                            "getBoostWithAds");
}

void BoostBannerController::videoAdDidComplete(bool rewarded) {
    isTaken_ = false;
    if (!rewarded) return;
    const int credits = EnvironmentController::intForKey("engine ads earned credits");
    ZDebug::Log("DID SHOW AD, AND IT WAS GOOD? ", credits);
    // The number of credits comes from the configuration; at 0 or below a watched video gives
    // nothing and the offer stays open.
    if (credits <= 0) return;
    isTaken_ = true;
    SegmentController::setPlayerInSegment(PlayerSegment::boostAdsWatcher);
    SegmentController::watchedBoostAd();
    EconomyController::incrementAdsPerSession();
    EconomyController::incrementBoostsWithAdsPerSession();
    grant();
}

// Neither checks nor pays: callers have set isTaken_ and settled the price or the video before.
// The boost is announced even when there is no coin machine to throw particles.
void BoostBannerController::grant() {
    EconomyController::incrementBoostsActivated();
    post("BoostShouldUnlockNotification", itemID);
    if (const Ref<PrizeController> machine = *PrizeController::coinMachine) machine->startExplosionParticles();
}

}  // namespace game
