/*
 * Plays the calendar of daily missions the way a player uses it: start the game, open the calendar
 * from the hangar, pick a day, then fly, fail, buy or win its mission. The fixture turns a cell of
 * the calendar into a widget path and steers the plane towards parcels, while the tests compare
 * texts, active objects and the wallet afterwards. Most starts name a date, since the expected
 * cells and texts follow from it. The longest story runs once for each of four input devices.
 */
#include "screens/daily/DailyMissionsPanel.h"

#include "engine/interface/Button.h"
#include "foundation/NotificationServer.h"
#include "gameflow/daily/MissionFlight.h"

namespace game {
namespace {

class DailyMissionsPanelTest : public MissionFlight {
protected:
    // A place is row, weekday and widget. Weeks begin on Sunday, so with the date 2040-03-10 the
    // path "2/sat/Button" is the 10th itself and "2/fri/Button" the day before.
    static std::string day(const char* place) { return kDays + std::string("Days/") + place; }
    bool canPress(const std::string& path) { return find(path)->component<Button>()->isUsable(); }
    void openCalendar() {
        EconomyController::setPlayerStringForKey("hasViewedDailyMissions", "true");
        choose("FitoutBottomButtons/DailyMissions/Shown/Missions");
    }
    // The count is the total score to reach, not a number of further parcels: after
    // catchParcels(1), catchParcels(2) catches one more. The loop also ends when the objective is
    // gone, as after a win, or after 200 rounds, so a parcel that cannot be reached makes the
    // expectations fail instead of hanging the test.
    void catchParcels(int count) {
        for (int i = 0; i < 200 && objective().currentObjective && objective().objectiveCurrentScore < count; ++i) {
            if (hand < Hand::keys) {
                fly(0.5, [this] { return nextGoal(); });
                continue;
            }
            // Keys and controller move in steps. With a gap of 60 the plane steps right and looks
            // again without extra frames; within 25 it stays where it is and gives the parcel 15
            // frames to arrive.
            const float gap = nextGoal().x - plane().x;
            if (std::fabs(gap) > 25) step(gap > 0 ? MoveDirection::right : MoveDirection::left);
            scene->frames(std::fabs(gap) > 25 ? 0 : 15);
        }
    }
};

class DailyMissionsByHandTest : public DailyMissionsPanelTest, public testing::WithParamInterface<Hand> {};
INSTANTIATE_TEST_SUITE_P(, DailyMissionsByHandTest,
                         testing::Values(Hand::finger, Hand::mouse, Hand::keys, Hand::controller),
                         [](const auto& row) { return nameOf(row.param); });

TEST_F(DailyMissionsPanelTest, OnlyTheFirstExplanationTellsOfAGift) {
    begin(Hand::finger, {{"date", "2040-03-10"}});
    // Looks the gift up on each call, so that after the second begin it reads the panel of that
    // start.
    const auto tellsOfGift = [&] { return find("DailyMissionsInfoPanel/Gift")->isActive(); };
    choose("FitoutBottomButtons/DailyMissions/Shown/Missions");
    EXPECT_TRUE(tellsOfGift());
    choose("DailyMissionsInfoPanel/Card/Yes");
    choose("Calendar/DailyMissionsPanel/Help");
    EXPECT_TRUE(shows("DailyMissionsInfoPanel"));
    EXPECT_FALSE(tellsOfGift()) << "in the same visit";

    // The same date again, so only the memory of the earlier visit can keep the gift away.
    begin(Hand::finger, {{"date", "2040-03-10"}}, true);
    choose("FitoutBottomButtons/DailyMissions/Shown/Missions");
    choose("Calendar/DailyMissionsPanel/Help");
    EXPECT_TRUE(shows("DailyMissionsInfoPanel"));
    EXPECT_FALSE(tellsOfGift()) << "after the next start";
}

TEST_P(DailyMissionsByHandTest, TodaysIsFoundFailedContinuedAndWonAndAPastOneIsBought) {
    begin(GetParam(), {{"date", "2040-03-10"}});
    // The 2 takes the place of the 8 in Parcels8, as the card then asks for 2 parcels; the 0
    // leaves Kills110 at its 110. The 9 puts the second mission on the day before today, where it
    // has to be bought.
    const auto today = write("Parcels8\tShieldStartWith, BoostStingy", 2), past = write("Kills110", 0, 9);
    today->objective->minSpawnTime = today->objective->maxSpawnTime = 3;
    // Covers the two purchases below, 100 for the continue and 100 for the past mission, with 50
    // to spare.
    EconomyController::incrementWallet(250);
    game->player->godMode = true;

    choose("FitoutBottomButtons/DailyMissions/Shown/Missions");
    // The tickets are in the account as soon as the explanation opens, before it is answered with
    // Yes.
    EXPECT_EQ(EconomyController::playerGoldenTickets(), 3);
    choose("DailyMissionsInfoPanel/Card/Yes");
    choose(day("2/sat/Button"));
    EXPECT_EQ(textOf("Calendar/DailyMissionDetailPanel/Card/Goal"), "Catch 2 parcels");
    EXPECT_EQ(textOf("Calendar/DailyMissionDetailPanel/Card/Rule2/Name"), "Half the presents");
    choose(kDetail + std::string("Go/Owned/PlayMission"));
    scene->seconds(0.5);
    crash();
    choose("MissionEnd/DailyMissionFailedButtons/Row/Retry");
    scene->seconds(1.5);

    catchParcels(1);
    const int coins = EconomyController::playerWallet();
    crash();
    // One of the two parcels was caught before the crash, so 2 - 1 = 1 is left. The continue has
    // to keep that score, or catchParcels(2) would have to start over.
    EXPECT_EQ(textOf("DailyMissionProgress/DailyMissionProgressBanner/Card/Left"), "1");
    choose("ContinueBannerDailyMissionsCoins/Banner/Button");
    // The wallet was read before the crash, and coins picked up in between may shift it, hence the
    // margin of 5 around the price.
    EXPECT_NEAR(EconomyController::playerWallet(), coins - 100, 5);
    catchParcels(2);
    scene->seconds(3.5);
    EXPECT_TRUE(today->isCompleted() && shows("MissionDoneStamp"));
    EXPECT_GE(EconomyController::playerGoldenTickets(), 3 + missions().ticketsForAWin());

    choose("MissionEnd/DailyMissionCompleteButtons/Row/Calendar");
    EXPECT_TRUE(find(day("2/sat/Won"))->isActive());
    const int left = EconomyController::playerWallet();
    choose(day("2/fri/Button"));
    choose(kDetail + std::string("Go/ForSale/UnlockMission"));
    scene->seconds(0.5);
    EXPECT_EQ(EconomyController::playerWallet(), left - 100);
    EXPECT_EQ(missions().currentDailyMission, past);
    crash();
    EXPECT_EQ(textOf("DailyMissionProgress/DailyMissionProgressBanner/Card/Left"), "110");
    goBack("MissionEnd/DailyMissionFailedButtons/Row/Calendar");
    EXPECT_TRUE(find(day("2/fri/Bought"))->isActive());
    goBack("TopButtons/DailyMissionsBackButton/backbutton");
    scene->seconds(1);
    EXPECT_TRUE(shows("FitoutMiddleButtons"));
}

TEST_F(DailyMissionsPanelTest, GoesFromTheFirstMonthToThisOneAndStepsOverDaysThatAreWon) {
    begin(Hand::finger, {{"date", "2026-12-02"}});
    using namespace std::chrono;
    missions().missionOn(2026y / 12 / 1)->Complete();
    openCalendar();
    const std::string card = kDays, detail = kDetail;
    // December is the current month, so there is no next one. The 1st was a Tuesday and is won,
    // and Thursday the 3rd is still to come, so neither can be pressed.
    EXPECT_FALSE(canPress(card + "Next") || canPress(day("1/tue/Button")) || canPress(day("1/thu/Button")));
    choose(card + "Today");
    EXPECT_FALSE(canPress(detail + "Next"));
    choose(detail + "Previous");
    // One step back from the 2nd would be the 1st, but that is won, so the card goes on to 30
    // November.
    EXPECT_NE(textOf((detail + "Date").c_str()).find("30"), std::string::npos);
    EXPECT_FALSE(canPress(detail + "Go/ForSale/UnlockMission")) << "without coins";
    choose("TopButtons/DailyMissionDetailBackButton/backbutton");
    choose(card + "Previous");
    EXPECT_EQ(textOf((card + "Month").c_str()), "November 2026");
    EXPECT_EQ(textOf(day("1/sun/Number").c_str()), "1");
    // November 2026 begins on a Sunday, so the fifth row holds only the 29th and the 30th and its
    // Tuesday cell stays hidden. No month comes before this one.
    EXPECT_FALSE(canPress(card + "Previous") || find(day("5/tue"))->isActive());
}

TEST_F(DailyMissionsPanelTest, KeysLeafThroughTheDaysOnTheirDate) {
    begin(Hand::keys, {{"date", "2026-12-03"}});
    openCalendar();
    choose(kDays + std::string("Today"));
    const std::string date = kDetail + std::string("Date");
    walkTo(*find(date));
    using enum MoveDirection;
    // Starts on the 3rd, goes back to the 1st and returns. The last step to the right stays on the
    // 3rd, as today is the end of the row.
    for (const auto& [way, day] : {std::pair{left, "2,"}, {left, "1,"}, {right, "2,"}, {right, "3,"}, {right, "3,"}}) {
        step(way);
        // The comma belongs to the search: "December 2" alone would also be found in "December
        // 20".
        EXPECT_NE(textOf(date.c_str()).find(std::string("December ") + day), std::string::npos) << textOf(date.c_str());
    }
    step(down);
    EXPECT_EQ(WidgetEvents::selected()->name, "PlayMission");
}

TEST_F(DailyMissionsPanelTest, ADayWithoutAMissionKeepsNoneFromAnotherMonth) {
    begin(Hand::finger, {{"date", "2032-01-20"}});
    openCalendar();
    choose(kDays + std::string("Previous"));
    // The same cell is 8 December 2031 here and 5 January 2032 after Next. A mission left in it
    // from December would keep the January cell pressable.
    EXPECT_TRUE(canPress(day("2/mon/Button")));
    choose(kDays + std::string("Next"));
    EXPECT_EQ(textOf(day("2/mon/Number").c_str()), "--");
    EXPECT_FALSE(canPress(day("2/mon/Button")) || canPress(kDays + std::string("Today")));
}

TEST_F(DailyMissionsPanelTest, TheWeekOfRewardsOpensByItselfOnceADay) {
    // Has to be set before the launch, because the panel opens without a tap.
    dailyRewardWaits = true;
    launch();
    // The first child is taken by position, since its name tells the state of the slot, such as
    // "Today".
    const auto cell = [this](int slot) {
        return find("DailyRewardPanel/Card/" + std::to_string(slot))->children().at(0);
    };
    ASSERT_TRUE(shows("DailyRewardPanel"));
    EXPECT_EQ(cell(1)->name, "Today");
    EXPECT_FALSE(cell(2)->find("Got")->isActive());
    EXPECT_TRUE(cell(7)->find("Present/default")->isActive());
    tap("DailyRewardButtons/Row/Claim", 4);
    EXPECT_EQ(std::to_string(EconomyController::playerWallet()), cell(1)->find("Amount")->component<Label>()->text);

    EconomyController::setPlayerIntForKey("dailyRewardsUnlocked", 9);
    EconomyController::save();
    launch({}, true);
    EXPECT_FALSE(shows("DailyRewardPanel"));
    launch({{"date", "2027-01-16"}}, true);
    // The panel shows seven days at a time, so day 9 falls into slot 9 - 7 = 2 of the second week.
    // Slot 1, day 8, counts as fetched and slot 3 does not yet.
    EXPECT_EQ(cell(2)->find("Title")->component<Label>()->text, "Day 9");
    EXPECT_TRUE(cell(1)->find("Got")->isActive() && !cell(3)->find("Got")->isActive());
}

}  // namespace
}  // namespace game
