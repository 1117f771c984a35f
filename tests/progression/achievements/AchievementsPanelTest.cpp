/*
 * Plays the way from a won medal to the tickets it pays, through the real screens. A flight or a
 * set count wins levels, the list of achievements pays them out one after another, and the
 * counters show the result. Restarts with the stored state check that a payout is neither lost nor
 * made twice. The first visit stops at an info panel before it pays, so tests that do not need it
 * mark the list as already viewed.
 */
#include "screens/records/AchievementsPanel.h"

#include "foundation/NotificationServer.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/SlotItemController.h"
#include "ui/ByHand.h"

namespace game {

namespace {

class ClaimingAchievements : public ByHand {
protected:
    static constexpr const char* kBack = "TopButtons/AchievementsBackButton/backbutton";
    static int tickets() { return EconomyController::playerGoldenTickets(); }
    void waitFor(const char* panel) {
        // Up to 900 frames, 15 seconds at 60 per second, so a panel that stays away fails the test
        // instead of hanging it.
        for (int frame = 0; frame < 15 * 60 && !game->interfacePanels->panelIsShowing(panel); ++frame) scene->frames();
        ASSERT_TRUE(shows(panel)) << panel;
        scene->seconds(1.1);
    }
    void flyFor(int points) {
        // Relies on the order of Hand: from Hand::keys onwards the input walks through the menu,
        // while finger and mouse come before it.
        hand >= Hand::keys ? choose("FitoutMiddleButtons/Fly") : takeOff();
        game->continuesAvailable = 0;
        game->isPlayerFirstRunOfSession = true;  // no photo of a best score
        EconomyController::incrementCurrentScore(points);
        crashNow();
        waitFor("GameOverMenu");
    }
};

// A type of its own, so that the tests on ClaimingAchievements run once and not for each kind of
// input.
class ANewPlayersRewards : public ClaimingAchievements, public testing::WithParamInterface<Hand> {};
INSTANTIATE_TEST_SUITE_P(, ANewPlayersRewards, testing::Values(Hand::finger, Hand::mouse, Hand::keys, Hand::controller),
                         [](const auto& row) { return nameOf(row.param); });

TEST_P(ANewPlayersRewards, TheFirstFlightsBringAGiftAndAnAchievementThatIsPaid) {
    begin(GetParam(), {{"store", "steam"}});
    EconomyController::setPlayerIntForKey("numberOfTutorialPanelsSeen", 0);
    flyFor(60);
    choose("Offers/GameOverFreeGift/Banner/Take");
    choose("FreeGiftButtons/Row/Open");
    waitFor("FreeGiftMoney");
    // Read while the gift is on show, because the test does not fix its size; the coins counter
    // has to match it later.
    const std::string gift = textOf("FreeGiftMoney/Gift/Text");
    scene->seconds(3);
    choose("FreeGiftButtons/Row/Continue");
    waitFor("GameOverMenu");
    EXPECT_EQ(textOf("CoinsPanel/Coins/Text"), gift);
    choose("GameOverMenu/Row/Restart");
    waitFor("FitoutMiddleButtons");
    EXPECT_EQ(textOf("FitoutBottomButtons/AchievementsButton/Badge/Count"), "1");

    flyFor(5);
    choose("Offers/GameOverAchievements/Banner/Take");
    waitFor("AchievementsInfoPanel");
    EXPECT_EQ(tickets(), 0) << "not before he knows what for";
    choose("AchievementsInfoPanel/Card/Yes");
    scene->seconds(3.5);
    EXPECT_EQ(tickets(), 2);
    EXPECT_EQ(textOf("TicketsPanel/Tickets/Text"), "2");

    hand >= Hand::keys ? choose("AchievementsPanel/Card/List/Rows/View/List/3")
                       : (click(middleOf(*find("AchievementsPanel/Card/List/Rows/View/List/3"))), scene->seconds(1));
    EXPECT_EQ(textOf("AchievementsPanel/Card/Details/Text"), "Shoot down 25 enemies.");
    goBack(kBack);
    waitFor("FitoutMiddleButtons");
    EXPECT_FALSE(find("FitoutBottomButtons/AchievementsButton/Badge")->isActive());
    if (hand >= Hand::keys) step(MoveDirection::left);  // the way there leads up the left side
    choose("TicketsPanel/Tickets");
    EXPECT_EQ(inFocus(), "GoldenTicketShop");
    goBack("GoldenTicketShop/TicketShopBackButton");
    waitFor("FitoutMiddleButtons");
    EXPECT_FALSE(scene->world.shouldQuit || shows("PurpleBackdrop2"));
}

TEST_F(ClaimingAchievements, WhoeverOwnsAllBoostsForGoodIsARegularCustomerAlsoInASaveFromBefore) {
    const std::string medal = "achievement_hey_boost_spender";
    const auto isDone = [&] { return AchievementController::instance()->groupOfLevel(medal)->allLevelsComplete(); };
    begin(Hand::finger);
    EconomyController::setPlayerStringForKey("hasViewedAchievements", "true");
    const std::vector<std::string> boosts = game->slotItemController->allItemIDs();
    // Starts at 1, so the medal must come without the first ID being unlocked here. The check
    // stands before the unlocking and therefore also covers the moment when a single boost is
    // missing.
    for (std::size_t i = 1; i < boosts.size(); ++i) {
        EXPECT_FALSE(isDone()) << "with " << boosts[i] << " still to rent";
        EconomyController::unlockItem(boosts[i]);
    }
    EXPECT_TRUE(isDone());

    AchievementController::instance()->ResetAll();
    // A record with 60 counted but no boosts noted, although the player owns them. The next start
    // has to notice this by itself and announce the medal.
    EconomyController::setPlayerStringForKey(medal, R"({"progress1":60,"countedIDs":""})");
    EconomyController::save();
    launch({}, true);
    std::string told;
    // Banners take turns, so a look each second for ten seconds gathers their names.
    for (int second = 0; second < 10; ++second, scene->seconds(1))
        if (shows("AchievementUnlockedBanner")) told += textOf("AchievementUnlockedBanner/Card/Name") + " ";
    EXPECT_NE(told.find("Regular customer"), std::string::npos) << told;
    tap("FitoutBottomButtons/AchievementsButton", 12);
    const int paid = tickets();
    EXPECT_GE(paid, 6);
    launch({}, true);
    tap("FitoutBottomButtons/AchievementsButton", 5);
    EXPECT_EQ(tickets(), paid);
}

TEST_F(ClaimingAchievements, MashingOrLeavingInTheMiddleNeitherLosesNorDoublesATicket) {
    begin(Hand::finger);
    EconomyController::setPlayerStringForKey("hasViewedAchievements", "true");
    for (const std::size_t group : {0, 1, 2})
        AchievementController::instance()->achievementGroups[group].SetProgress(50);
    tap("FitoutBottomButtons/AchievementsButton", 0.5);
    // Half a second is enough for one payout of 2 tickets; the screen is then left while others
    // are still waiting.
    EXPECT_EQ(tickets(), 2);
    game->showFitOutScreen();
    waitFor("FitoutMiddleButtons");
    EXPECT_EQ(textOf("TicketsPanel/Tickets/Text"), "2");
    scene->seconds(1.5);  // the end of one burst would end the next
    tap("FitoutBottomButtons/AchievementsButton", 1.5);
    EXPECT_EQ(tickets(), 4);
    launch({}, true);  // without a last save
    // No pause was sent before this start, so the payouts must have been stored as they were made.
    EXPECT_EQ(tickets(), 4);
    for (const std::size_t group : {3, 4}) AchievementController::instance()->achievementGroups[group].SetProgress(1e6);
    tap("FitoutBottomButtons/AchievementsButton", 0.5);
    // No time is given between the presses, so they fall into the show that is still running.
    for (int i = 0; i < 20; ++i) tap("AchievementsPanel/Card/Details/Text", 0);
    EXPECT_FALSE(*AchievementsPanel::showingRewards) << "each press skips the show of one medal";
    scene->seconds(2.5);
    const int paid = tickets();
    EXPECT_GT(paid, 8);
    EXPECT_EQ(textOf("TicketsPanel/Tickets/Text"), std::to_string(paid));
    tap(kBack);
    EXPECT_EQ(inFocus(), "FitoutMiddleButtons");
    tap("FitoutBottomButtons/AchievementsButton", 3);
    EXPECT_EQ(tickets(), paid);
}

}  // namespace

}  // namespace game
