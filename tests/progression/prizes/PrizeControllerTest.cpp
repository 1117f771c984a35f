/*
 * Plays the coin machine and the ticket machine through the whole game and checks what a play
 * costs, what it gives and when it is paid back. A test calls begin to start a game, openWith to
 * set the purse and open a machine, then buys, drops the claw and lets the scene run for some
 * seconds, since the prize is given only at the end of the play. Two tests are repeated for each
 * kind of input; the others use the one that shows their point.
 */
#include "progression/prizes/PrizeController.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "engine/data/DeviceClock.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Label.h"
#include "engine/physics/Body.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/prizes/CoinReturnTapController.h"
#include "screens/carousel/AtTheCarousel.h"

namespace game {
namespace {

class PrizeMachines : public AtTheCarousel {
protected:
    // Both machines are fetched at each call, because begin puts a new game in place of the old
    // one.
    static PrizeController& coins() { return **PrizeController::coinMachine; }
    static PrizeController& tickets() { return **PrizeController::goldenTicketMachine; }
    static SpecialCharacterController& roster() { return *SpecialCharacterController::instance(); }
    static int wallet() { return EconomyController::playerWallet(); }

    void openWith(int coinCount, int ticketCount = 0, const std::string& button = "PrizeButton") {
        // The difference is added, which may be negative, so the wallet ends at exactly coinCount.
        // Tickets are added to those the player already has.
        EconomyController::incrementWallet(coinCount - wallet());
        EconomyController::incrementGoldenTickets(ticketCount, "test", true);
        choose("FitoutMiddleButtons/" + button);
    }
    void clickOn(const SceneObject& thing) {
        // The things in the machines are seen through the prize camera, so a place in the world
        // must go through it to become a place on the screen. The one camera serves both machines.
        const Vector3 place = coins().prizeCamera->worldToScreen(thing.position());
        click({place.x, place.y});
    }
    /// Keys have a button for it.
    void dropClaw(PrizeController& machine) {
        // Relies on the order of Hand: finger and mouse come before keys and controller.
        hand >= Hand::keys ? choose("Prizes/ClawButton/Grab") : clickOn(*machine.prizeContainer);
    }
    static void expectBoxesInside(PrizeController& machine) {
        for (const Body* box : machine.boxesContainer->componentsBelow<Body>()) {
            const Vector3 place = box->object().localPosition();
            // Limits within the container. A box outside them has slipped through a wall or the
            // floor; upwards there is no limit, as boxes lie on each other.
            EXPECT_TRUE(std::fabs(place.x) < 0.46f && std::fabs(place.z) < 0.36f && place.y > 0.73f)
                << box->object().path();
        }
    }
};

class PrizeMachinesByHand : public PrizeMachines, public testing::WithParamInterface<Hand> {};
INSTANTIATE_TEST_SUITE_P(, PrizeMachinesByHand,
                         testing::Values(Hand::finger, Hand::mouse, Hand::keys, Hand::controller),
                         [](const auto& row) { return nameOf(row.param); });

TEST_P(PrizeMachinesByHand, TheLastCoinsBuyOnePilotWhoseOwnPageLeadsToTheHangar) {
    begin(GetParam());
    const int before = roster().totalNormalCharactersUnlocked();
    // Exactly the price, so the wallet must end at 0.
    openWith(EnvironmentController::intForKey("mystery box cost"));
    choose("Prizes/PrizeButtons/BuyPrize");
    EXPECT_EQ(wallet(), 0);
    scene->seconds(0.3);
    dropClaw(coins());
    scene->seconds(3);
    if (hand < Hand::keys) clickOn(*coins().prizeContainer);  // it only wobbles
    // Three seconds after the drop the prize is still to come; 2.4 seconds later it has been
    // given. The extra click in between must not bring a second pilot.
    EXPECT_EQ(roster().totalNormalCharactersUnlocked(), before);
    scene->seconds(2.4);
    EXPECT_EQ(roster().totalNormalCharactersUnlocked(), before + 1);
    EXPECT_FALSE(coins().prizeCamera->isActive());
    // Tickets make up for a duplicate, so a new pilot brings none.
    EXPECT_EQ(EconomyController::playerGoldenTickets(), 0);

    const std::string won = pilots().currentSelectedID();
    choose(kLines + "nameButton");
    goBack("Prizes/TopButtons/CharacterDetailBackButton/backbutton");
    // Looking at the details and going back must not move the selection away from the pilot just
    // won.
    EXPECT_EQ(pilots().currentSelectedID(), won);
    choose(kLines + "nameButton");
    choose("Prizes/CharacterDetailButtons/PlayButton");
    scene->seconds(1.5);
    EXPECT_EQ(inFocus(), "FitoutMiddleButtons");
    EXPECT_EQ(game->player->currentCharacterID, won);

    begin(hand, {}, true);
    EXPECT_EQ(wallet(), 0) << "a play that was finished is not paid back";
}

TEST_P(PrizeMachinesByHand, TheChosenMachinePlaysAtOnceAndKeepsItsBoxes) {
    begin(GetParam());
    // No coins and just enough tickets, so only the ticket machine can be paid.
    openWith(0, EnvironmentController::intForKey("gold mystery box cost"));
    choose("Prizes/PrizeButtons/Machines");
    scene->seconds(0.5);
    expectBoxesInside(coins());
    expectBoxesInside(tickets());
    hand >= Hand::keys ? choose("Prizes/PrizeChoiceButtons/BuyGold") : clickOn(*tickets().prizeContainer);
    scene->seconds(1.2);
    EXPECT_EQ(EconomyController::playerGoldenTickets(), 0);
    dropClaw(tickets());
    scene->seconds(1.2);
    // Checked while the play is on, when the claw could push boxes through the walls.
    expectBoxesInside(tickets());
    scene->seconds(3.6);
    EXPECT_TRUE(pilots().currentSelectedID().ends_with("_gold"));
    EXPECT_TRUE(pilots().currentSelection->isUnlocked());
}

TEST_F(PrizeMachines, LeftAloneTheClawDropsOnTheSideWhereItWentFirstAndStirsThePile) {
    begin(Hand::finger);
    openWith(EnvironmentController::intForKey("mystery box cost"));
    scene->seconds(1);
    // A click on the machine itself buys the play, without the button.
    clickOn(*coins().prizeContainer);
    scene->seconds(1.6);
    // The claw may go to either side first, so the test notes which one it was and expects the
    // drop there.
    const float side = coins().claw->localPosition().x;
    EXPECT_FLOAT_EQ(std::fabs(side), coins().clawXOffset);
    scene->seconds(2.5);
    // About four seconds after the click the claw still hangs at its full height.
    EXPECT_EQ(coins().claw->localPosition().y, coins().clawMax.y);
    scene->seconds(0.9);
    // Any one box in motion is enough, as the claw need not touch them all.
    EXPECT_TRUE(std::ranges::any_of(coins().boxesContainer->componentsBelow<Body>(),
                                    [](const Body* box) { return box->velocity.length() > 0.02f; }));
    scene->seconds(0.35);
    EXPECT_FLOAT_EQ(coins().claw->localPosition().x, side);
    EXPECT_NEAR(coins().claw->localPosition().y, coins().clawMin.y, 0.01f);
}

TEST_F(PrizeMachines, WhatCannotBePaidOrDrawnCostsNothing) {
    begin(Hand::finger);
    openWith(159);
    choose("Prizes/PrizeButtons/BuyOther");
    // A refused purchase must not leave this set, or the next ordinary play would be bound to give
    // a new pilot.
    EXPECT_FALSE(game->menuController->nextNormalPilotUnlockMustBeUnique);
    choose("NotEnoughCurrencyPanel/Card/Yes");

    choose("Prizes/PrizeButtons/Machines");
    clickOn(*coins().prizeContainer);
    goBack("Prizes/TopButtons/PrizeBackButton/backbutton");  // while it comes forward
    scene->seconds(1);
    EXPECT_EQ(inFocus(), "FitoutMiddleButtons") << "the way back leads to where the player came from";

    // Now the machine is entered from the carousel, so the same back button must lead there and
    // not to the hangar.
    choose("FitoutMiddleButtons/PilotButton");
    choose(kButtons + "Machine/CoinMachineButton");
    choose("Prizes/PrizeButtons/Machines");
    goBack("Prizes/TopButtons/PrizeBackButton/backbutton");
    EXPECT_TRUE(pilots().isOpen());

    // Leaves nothing to draw. Another test pays for such a play out of 120 coins, so 159 would do;
    // the empty draw is what must stop it before anything is paid.
    for (const auto& pilot : roster().orderedCharacters) pilot->availableInPrizeMachine = false;
    choose(kButtons + "Machine/CoinMachineButton");
    choose("Prizes/PrizeButtons/BuyPrize");
    EXPECT_FALSE(coins().processingPurchase);
    EXPECT_EQ(wallet(), 159);
}

TEST_F(PrizeMachines, PricesClimbWithTheCollectionAndKeepTheirHeight) {
    begin(Hand::finger);
    const auto price = [] { return EnvironmentController::intForKey("mystery box cost unique"); };
    const int first = price();
    // The owl is unlocked twice. A price that counted unlocks instead of pilots owned could differ
    // from the one worked out again after the restart below.
    for (const char* pilot : {"goodguy_owl", "goodguy_owl", "goodguy_bear"}) EconomyController::unlockItem(pilot);
    const int now = price();
    EXPECT_GT(now, first);

    begin(hand, {}, true);
    EXPECT_EQ(price(), now);
    openWith(now);
    EXPECT_EQ(find("Prizes/PrizeButtons/BuyOther/Price")->component<Label>()->text, std::to_string(now));
    choose("Prizes/PrizeButtons/BuyOther");
    EXPECT_EQ(wallet(), 0);
}

TEST_F(PrizeMachines, AnyPilotCostsLittleOnceNoneCanBeNew) {
    begin(Hand::finger);
    const auto price = [] { return EnvironmentController::intForKey("mystery box cost"); };
    const int first = price();
    int most = first;
    for (const auto& pilot : roster().orderedCharacters) {
        EconomyController::unlockItem(pilot->characterID);
        // The highest price on the way is noted, because the price falls again once no new pilot
        // can be drawn. It stays above the price at the start.
        most = std::max(most, price());
    }
    EXPECT_GT(most, price());
    EXPECT_GT(price(), first);
    openWith(price());
    choose("Prizes/PrizeButtons/BuyPrize");
    EXPECT_EQ(wallet(), 0);
}

TEST_F(PrizeMachines, WhoHasAllPilotsPlaysForTwiceTheTicketsAtTwiceThePrice) {
    begin(Hand::finger);
    const auto playAgainForTheCat = [this] {
        const int price = EnvironmentController::intForKey("mystery box cost");
        const int before = EconomyController::playerGoldenTickets();
        openWith(price);
        // Names the pilot to be drawn, one the player already has, so that the play ends in a
        // duplicate.
        pilots().prepickedUnlockKey = "goodguy_cat_zoomly";
        choose("Prizes/PrizeButtons/BuyPrize");
        dropClaw(coins());
        scene->seconds(8);
        EXPECT_EQ(wallet(), 0);
        return std::pair(price, EconomyController::playerGoldenTickets() - before);
    };
    std::vector<std::string> prizes;
    for (const auto& pilot : roster().orderedCharacters)
        if (pilot->availableInPrizeMachine) prizes.push_back(pilot->characterID);
    const std::string last = prizes.back();
    // One pilot is held back, so the first play is still a single one and pays 2 tickets. With the
    // last pilot unlocked the same duplicate pays 4.
    prizes.pop_back();
    for (const std::string& pilot : prizes) EconomyController::unlockItem(pilot);
    const auto [price, tickets] = playAgainForTheCat();
    EXPECT_EQ(tickets, 2);

    begin(hand, {}, true);
    EconomyController::unlockItem(last);
    const auto [priceThen, ticketsThen] = playAgainForTheCat();
    EXPECT_EQ(ticketsThen, 4);
    EXPECT_GT(priceThen, 3 * price / 2);  // each single play got a little cheaper with the last pilot
}

TEST_F(PrizeMachines, NoNewPilotIsPromisedWhenNoneIsLeft) {
    for (const bool isGold : {false, true}) {
        begin(Hand::keys);
        for (const Ref<CarouselItemSlot>& slot : pilots().allItems) EconomyController::unlockItem(slot->itemIdKey);
        openWith(EnvironmentController::intForKey("mystery box cost"), 20, isGold ? "GoldPrizeButton" : "PrizeButton");
        // The button that promises a new pilot is BuyOther at the coin machine but BuyPrize at the
        // ticket machine.
        EXPECT_FALSE(sees(isGold ? "Prizes/GoldPrizeButtons/BuyPrize" : "Prizes/PrizeButtons/BuyOther"));
        choose(isGold ? "Prizes/GoldPrizeButtons/BuyOther" : "Prizes/PrizeButtons/BuyPrize");
        EXPECT_TRUE((isGold ? tickets() : coins()).processingPurchase);
    }
}

TEST_F(PrizeMachines, SideBySideTheyAlsoSellToWhoeverHasEverybody) {
    for (const bool isGold : {false, true}) {
        SCOPED_TRACE(isGold);
        begin(Hand::keys);
        for (const Ref<CarouselItemSlot>& slot : pilots().allItems) EconomyController::unlockItem(slot->itemIdKey);
        const int price =
            EnvironmentController::intForKey(isGold ? "gold mystery box cost random" : "mystery box cost");
        // Exactly the price in one currency and nothing in the other, so a charge to the wrong one
        // cannot pass.
        openWith(isGold ? 0 : price, isGold ? price : 0);
        choose("Prizes/PrizeButtons/Machines");
        scene->seconds(0.5);
        const std::string button = isGold ? "Prizes/PrizeChoiceButtons/BuyGold" : "Prizes/PrizeChoiceButtons/BuyPrize";
        EXPECT_EQ(textOf((button + "/Price").c_str()), std::to_string(price));
        EXPECT_EQ(textOf((button + "/Text").c_str()), isGold ? "Any gold pilot" : "Any pilot");
        choose(button);
        scene->seconds(0.5);
        EXPECT_TRUE((isGold ? tickets() : coins()).processingPurchase);
        EXPECT_EQ(isGold ? EconomyController::playerGoldenTickets() : wallet(), 0);
    }
}

TEST_F(PrizeMachines, APlayThatIsCutShortIsPaidBackOnce) {
    for (const bool isGold : {false, true}) {
        begin(Hand::finger);
        openWith(120, 20, isGold ? "GoldPrizeButton" : "PrizeButton");
        choose(isGold ? "Prizes/GoldPrizeButtons/BuyPrize" : "Prizes/PrizeButtons/BuyPrize");
        ASSERT_TRUE((isGold ? tickets() : coins()).processingPurchase);
        game->object().send("applicationPaused", true);
        // The first start pays the price back. The second must not do so again, so both find the
        // same 120 coins and 20 tickets.
        for (int start = 0; start < 2; ++start) {
            launch({}, true);
            EXPECT_EQ(wallet(), 120);
            EXPECT_EQ(EconomyController::playerGoldenTickets(), 20);
        }
    }
}

TEST_F(PrizeMachines, TheFreePrizeComesAgainAfterADayAlsoOnAJourney) {
    // The zone takes effect for the C library only after tzset.
    const auto travelTo = [](const char* zone) { ::setenv("TZ", zone, 1), ::tzset(); };
    const auto open = [&](bool again, std::chrono::hours later) {
        begin(Hand::finger, kPhone, again);
        adverts->ready[AdvertFormat::rewarded] = true;
        deviceClock().advance(later);
        openWith(0);
    };
    const std::string offer = "Prizes/PrizeButtons/Free/";
    travelTo("UTC0");
    open(false, {});
    choose(offer + "VideoButton");
    videoBecomes({Kind::opened, Kind::rewardEarned, Kind::closed});
    dropClaw(coins());
    scene->seconds(8);
    game->object().send("applicationPaused", true);
    // In this notation a minus means east, so local clocks are now six hours ahead. Measured in
    // local time, 20 hours would look like 26 and the prize would come too early.
    travelTo("XYZ-6");
    for (const bool isDue : {false, true}) {
        open(true, std::chrono::hours(isDue ? 25 : 20));
        EXPECT_EQ(find(offer + "VideoButton")->isActive(), isDue);
        EXPECT_EQ(find(offer + "Wait")->isActive(), !isDue);
    }
    // The zone belongs to the whole process, and later tests would run in it too.
    travelTo("UTC0");
}

TEST_F(PrizeMachines, ADuplicateIsMadeUpForInTheOtherCurrency) {
    begin(Hand::finger);
    const int price = EnvironmentController::intForKey("gold mystery box cost random");
    openWith(0, price);
    pilots().prepickedUnlockKey = "goodguy_cat_zoomly";
    // The free play is started directly, so neither coins nor tickets are spent.
    coins().videoMysteryBoxPressed();
    dropClaw(coins());
    scene->seconds(7.5);
    EXPECT_TRUE(preferences().has("pamba_last_free_prize"));
    // The tickets are untouched, and the duplicate of an ordinary pilot adds 2.
    EXPECT_EQ(EconomyController::playerGoldenTickets(), price + 2);
    EXPECT_EQ(roster().getCharacterInfo("goodguy_cat_zoomly")->level, 1);

    // The assignment inside the call names the next draw and unlocks the same pilot, which makes
    // it a duplicate.
    EconomyController::unlockItem(pilots().prepickedUnlockKey = "goodguy_cat_zoomly_gold");
    choose(kButtons + "VariantButton");
    choose(kButtons + "Machine/TicketMachineButton");
    choose("Prizes/GoldPrizeButtons/BuyOther");
    dropClaw(tickets());
    scene->seconds(8);
    // The play took the whole price and left the 2 from before. A gold duplicate pays in coins.
    EXPECT_EQ(EconomyController::playerGoldenTickets(), 2);
    EXPECT_EQ(wallet(), 160);
}

TEST_F(PrizeMachines, TheFlapGivesUpItsSecretAtTheTwentySixthPush) {
    begin(Hand::mouse);
    openWith(100);
    CoinReturnTapController& flap = *coins().coinReturn;
    for (int push = 0; push < 26; ++push) {
        // Looked at before each push, so the secret must still be hidden after 25 of them.
        EXPECT_FALSE(flap.easterEgg->isActive());
        clickOn(flap.object());
    }
    EXPECT_TRUE(flap.easterEgg->isActive());
    EXPECT_EQ(wallet(), 100);
    goBack("Prizes/TopButtons/WinAPrizeBackButtonToFitout/backbutton");
    choose("FitoutMiddleButtons/PrizeButton");
    // Leaving the machine and coming back hides it again.
    EXPECT_FALSE(flap.easterEgg->isActive());
}

}  // namespace
}  // namespace game
