/*
 * Works the boost carousel as a player would and checks what is paid, unlocked and equipped. The
 * tests usually open the row at a certain boost with openBoostsAt(), press a button of its bar and
 * read the outcome from EconomyController. One of them flies with the boosts in turn and compares
 * what the ship can do.
 */
#include "progression/pilots/SlotItemController.h"

#include "config/Command.h"
#include "engine/interface/CanvasGroup.h"
#include "foundation/NotificationServer.h"
#include "player/Health.h"
#include "player/battery/GunBattery.h"
#include "player/pickups/PowerupController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/rewards/NotEnoughCurrencyPanel.h"
#include "screens/carousel/AtTheCarousel.h"

namespace game {
namespace {

class BoostCarousel : public AtTheCarousel {
protected:
    static inline const std::string kBar = "Carousels/ItemSelectPanelButtons/", kCoins = kBar + "Coins/BuyButton",
                                    kTickets = kBar + "Tickets/BuyWithTicketsButton";

    SlotItemController& boosts() { return *game->slotItemController; }
    static SpecialCharacterController& prices() { return *SpecialCharacterController::instance(); }
    static std::string equipped() { return EconomyController::playerStringForKey("slot item selected"); }
    void openBoostsAt(const std::string& id) {
        // Set before the carousel opens, so that it comes up at this boost instead of the one
        // viewed last.
        boosts().lastItemViewed = boosts().slotForID(id);
        choose("FitoutMiddleButtons/BoostButton");
    }
    /// All that the ship can do.
    std::string loadout() {
        // Made to be compared: boosts that give the same shield and the same firing sequence give
        // the same string.
        std::string text = std::to_string(game->player->playerHealth->shield);
        for (const FiringSequenceItem& slot : game->player->guns->firingSequence) text += slot.description();
        return text;
    }
};

class BoostCarouselByHand : public BoostCarousel, public testing::WithParamInterface<Hand> {};
INSTANTIATE_TEST_SUITE_P(, BoostCarouselByHand,
                         testing::Values(Hand::finger, Hand::mouse, Hand::keys, Hand::controller),
                         [](const auto& row) { return nameOf(row.param); });

TEST_P(BoostCarouselByHand, OneBoostIsRentedForCoinsAndOneBoughtForTickets) {
    begin(GetParam());
    const std::string rented = boosts().allItemIDs()[1], bought = boosts().allItemIDs()[2];
    EconomyController::incrementWallet(prices().costForItem(rented) - EconomyController::playerWallet());
    EconomyController::incrementGoldenTickets(
        prices().ticketCostForItem(bought) - EconomyController::playerGoldenTickets(), "test", true);
    for (const std::string& button : {kCoins, kTickets}) {
        choose("FitoutMiddleButtons/BoostButton");
        // The row stays where it was left: the first turn goes from place 0 to the rented boost at
        // 1, the second on to the bought one at 2.
        turn(MoveDirection::right);
        // Keys and controller have to move the focus down to the buttons first; finger and mouse
        // reach them directly. The comparison relies on the order of Hand.
        if (hand >= Hand::keys) step(MoveDirection::down);
        choose(button);
        scene->seconds(0.7);
        EXPECT_EQ(inFocus(), "FitoutMiddleButtons");
    }
    // The new start shows that the purchases were stored. Both sums were set to the exact prices,
    // so nothing may be left.
    launch({}, true);
    EXPECT_EQ(equipped(), bought);
    EXPECT_EQ(EconomyController::playerWallet(), 0);
    EXPECT_EQ(EconomyController::playerGoldenTickets(), 0);
    EXPECT_TRUE(EconomyController::itemIsLimitedTimeUnlocked(rented));
    EXPECT_TRUE(EconomyController::itemIsPermanentlyUnlocked(bought));
}

TEST_F(BoostCarousel, EachBoostChangesTheFlightAndAChangeOfMindAddsNothingUp) {
    begin(Hand::finger);
    EconomyController::unlockEverything();
    const auto flownWith = [&](const std::vector<std::string>& choices) {
        for (const std::string& id : choices) {
            openBoostsAt(id);
            choose(kBar + "PlayButton");
        }
        scene->seconds(0.5);
        tap("FitoutMiddleButtons/Fly", 0.1);
        // The ball is not part of loadout(), so it is added in words; otherwise a boost that
        // brings one might look like another.
        const std::string flown = loadout() + (EconomyController::ballModeActive() ? " and a ball" : "");
        game->playerIsActive = false;
        game->showFitOutScreen();
        scene->seconds(1.7);
        return flown;
    };
    std::map<std::string, std::string> boostOf;
    for (const std::string& id : boosts().allItemIDs()) {
        if (id == game->powerups->coinDoublerItemID) continue;  // it works without being put on
        // The loadout is the key, so emplace() fails as soon as two boosts fly alike.
        EXPECT_TRUE(boostOf.emplace(flownWith({id}), id).second) << id;
    }
    // The three are put on one after another and only the last may count, so the loadout has to
    // equal that of the laser alone.
    EXPECT_EQ(boostOf[flownWith({"item_shield", "item_rocket_gun", "item_laser"})], "item_laser");
}

TEST_F(BoostCarousel, WhatIsTooDearOrHasNoPriceIsNotSold) {
    begin(Hand::finger);
    // One coin short of the price, the closest sum that must be refused.
    const int wallet = prices().costForItem("item_laser") - 1;
    EconomyController::incrementWallet(wallet - EconomyController::playerWallet());
    openBoostsAt("item_laser");
    choose(kCoins);
    const Ref<NotEnoughCurrencyPanel> complaint = findComponent<NotEnoughCurrencyPanel>();
    ASSERT_TRUE(complaint);
    EXPECT_FALSE(complaint->isGoldenTickets);
    complaint->hidePanel();
    scene->seconds(0.5);

    // Enabled again with its id alone, the boost has no price. Then neither button may sell it,
    // and the wallet may neither lose nor gain coins.
    Command withoutPrices("enableItem\titem_laser");
    prices().enableItem(withoutPrices);
    choose(kCoins);
    choose(kTickets);
    EXPECT_EQ(EconomyController::playerWallet(), wallet);
    EXPECT_EQ(EconomyController::playerGoldenTickets(), 0);
    EXPECT_FALSE(EconomyController::itemIsUnlocked("item_laser"));
}

TEST_F(BoostCarousel, TheBoostThatWasBoughtIsEquippedWhereverTheRowIsByThen) {
    begin(Hand::finger);
    EconomyController::incrementWallet(1000);
    openBoostsAt("item_wide_gun");
    // No time passes after the tap, so the row turns while the purchase is still under way.
    tap(kCoins, 0);
    turn(MoveDirection::right);
    EXPECT_NE(boosts().currentSelectedID(), "item_wide_gun");
    EXPECT_EQ(equipped(), "item_wide_gun");
}

TEST_F(BoostCarousel, TheCoinDoublerComesOnTopOfTheBoostThatIsChosen) {
    for (const char* chosen : {"item_single_gun", "item_laser"}) {
        begin(Hand::finger);
        EconomyController::unlockItem("item_laser");
        EconomyController::incrementGoldenTickets(100, "test", true);
        openBoostsAt(chosen);
        choose(kBar + "PlayButton");
        scene->seconds(1);
        openBoostsAt("item_coin_doubler");
        choose(kTickets);
        scene->seconds(1);
        EXPECT_TRUE(EconomyController::itemIsPermanentlyUnlocked("item_coin_doubler"));
        // The doubler itself is equipped only when the single gun was chosen; the laser stays on.
        // std::string makes this a comparison of letters and not of pointers.
        EXPECT_EQ(equipped(), chosen == std::string("item_laser") ? "item_laser" : "item_coin_doubler");
    }
}

TEST_F(BoostCarousel, AWholeVideoLendsABoost) {
    begin(Hand::finger, kPhone);
    adverts->ready[AdvertFormat::rewarded] = true;
    openBoostsAt("item_laser");
    choose(kBar + "Video/VideoButton");
    // Closed without a reward, the video lends nothing; the second one earns it before closing.
    videoBecomes({Kind::opened, Kind::closed});
    EXPECT_FALSE(EconomyController::itemIsUnlocked("item_laser"));
    choose(kBar + "Video/VideoButton");
    videoBecomes({Kind::opened, Kind::rewardEarned, Kind::closed});
    choose(kBar + "PlayButton");
    EXPECT_EQ(equipped(), "item_laser");
}

TEST_F(BoostCarousel, AGiftOpensItOnTheBoostWithAButtonThatBlinks) {
    begin(Hand::finger);
    post("BoostShouldUnlockNotification", "item_shield");
    scene->seconds(0.5);
    EXPECT_EQ(boosts().currentSelectedID(), "item_shield");
    EXPECT_TRUE(shows("ItemSelectFromBoostBackButton"));
    EXPECT_FALSE(shows("ItemSelectBackButton"));
    const Ref<CanvasGroup> tick =
        game->menuController->object().find(kBar + "PlayButton/Icon")->component<CanvasGroup>();
    const float before = tick->alpha;
    // A steady button would have the same alpha at both readings.
    scene->seconds(0.34);
    EXPECT_NE(tick->alpha, before);
}

}  // namespace
}  // namespace game
