#include "progression/rewards/GoldenTicketShop.h"

#include "progression/pilots/SlotItemController.h"
#include "progression/rewards/NotEnoughCurrencyPanel.h"
#include "services/adverts/AdNetworkController.h"
#include "ui/WholeGame.h"

namespace game {

namespace {

class TicketShop : public WholeGame {
protected:
    NotEnoughCurrencyPanel& notice(const char* panel) {
        return *game->interfacePanels->panelWithName(panel)->object().component<NotEnoughCurrencyPanel>();
    }
};

TEST_F(TicketShop, OnlyAVerifiedAnswerPaysAKnownPackAndOnlyOnce) {
    launch({{"platform", "android"}});
    adverts->offersTasks = true;
    tap("FitoutMiddleButtons/BoostButton");
    // The same notice serves both currencies; set to tickets, its More button leads to the ticket
    // shop.
    notice("NotEnoughCurrencyPanel").isGoldenTickets = true;
    notice("NotEnoughCurrencyPanel").showPanels();
    scene->seconds(1);
    tap("NotEnoughCurrencyPanel/Card/More", 1);
    // The tickets are the total after each row, not the gain. Only the second answer pays, so 3
    // stays to the end: an unknown pack and an empty answer add nothing.
    const struct {
        OfferwallAnswer answer;
        int tickets;
    } rows[] = {
        {{"offerwall_small", false}, 0}, {{"offerwall_small", true}, 3}, {{"offerwall_huge", true}, 3}, {{}, 3}};
    for (const auto& row : rows) {
        adverts->calls.clear();
        // Two quick taps may open the wall only once.
        for (int mash = 0; mash < 2; ++mash) tap("GoldenTicketShop/Card/offerwall_small/offerwall_small_Button", 0);
        ASSERT_EQ(std::ranges::count(adverts->calls, "showOfferwall offerwall_small"), 1);
        // The same answer arrives twice and must be paid once.
        for (int twice = 0; twice < 2; ++twice) adverts->offerwallEnds(row.answer);
        scene->seconds(row.tickets > 0 ? 4 : 1);
        EXPECT_EQ(EconomyController::playerGoldenTickets(), row.tickets);
        EXPECT_EQ(textOf("TicketsPanel/Tickets/Text"), std::to_string(row.tickets));
    }
    tap("GoldenTicketShop/TicketShopBackButton", 1);
    EXPECT_FALSE(shows("GoldenTicketShop") || shows("PurpleBackdrop2"));
    EXPECT_TRUE(shows("ItemSelectPanelButtons"));
}

TEST_F(TicketShop, TheNoticeOfMissingCoinsGoesByATapBesideIt) {
    launch();
    tap("FitoutMiddleButtons/PrizeButton");
    tap("Prizes/PrizeButtons/BuyPrize", 1);
    ASSERT_TRUE(shows("NotEnoughCurrencyPanel"));
    // A point outside the card of the notice.
    touch({200, 200});
    scene->seconds(1);
    EXPECT_TRUE(!shows("NotEnoughCurrencyPanel") && shows("PrizeButtons"));
}

TEST_F(TicketShop, TheNoticeOfMissingCoinsLeadsToTheHangarFromAMachineAndFromTheBoosts) {
    const std::pair<std::string, std::string> waysAndPurchases[] = {
        {"PrizeButton", "Prizes/PrizeButtons/BuyPrize"},
        {"BoostButton", "Carousels/ItemSelectPanelButtons/Coins/BuyButton"},
    };
    for (const auto& [way, purchase] : waysAndPurchases) {
        launch();
        // The boosts open at the item viewed last, so this settles what the coin button there
        // would buy.
        game->slotItemController->lastItemViewed = game->slotItemController->slotForID("item_laser");
        tap("FitoutMiddleButtons/" + way);
        tap(purchase, 1);
        ASSERT_TRUE(shows("NotEnoughCurrencyPanel")) << way;
        tap("NotEnoughCurrencyPanel/Card/Hangar", 2);
        EXPECT_TRUE(shows("FitoutMiddleButtons") && !shows("NotEnoughCurrencyPanel")) << way;
        tap("FitoutMiddleButtons/Fly", 1);
        EXPECT_TRUE(game->playerIsActive) << way;
    }
}

TEST_F(TicketShop, WhoLacksCoinsAtTheMachineGetsThemOnlyForAWholeVideo) {
    // A video pays only when the reward is reported. One closed early or never opened leaves the
    // wallet at 0.
    const struct {
        std::vector<Kind> events;
        bool pays;
    } rows[] = {
        {{Kind::opened, Kind::rewardEarned, Kind::closed}, true},
        {{Kind::opened, Kind::closed}, false},
        {{Kind::openFailed}, false},
    };
    for (const auto& row : rows) {
        launch({{"platform", "android"}});
        adverts->ready[AdvertFormat::rewarded] = true;
        tap("FitoutMiddleButtons/PrizeButton");
        tap("Prizes/PrizeButtons/BuyPrize", 1);
        tap("NotEnoughCoinsVideoPanel/Card/Yes", 1);
        videoBecomes(row.events);
        scene->seconds(5);
        EXPECT_EQ(EconomyController::playerWallet(),
                  row.pays ? AdNetworkController::instance().videoRewardAmount() : 0);
        // Holds for all three rows: a failed video, too, must take its dark backdrop away.
        EXPECT_FALSE(shows("darkDropAds") || shows("NotEnoughCoinsVideoPanel"));
        EXPECT_TRUE(shows("PrizeButtons"));
    }
}

}  // namespace

}  // namespace game
