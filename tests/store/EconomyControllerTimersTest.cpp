/*
 * Puts the economy's waits to the test on a clock that is moved by hand: rewards, gifts, borrowed
 * items, prompts and days in a row. A test sets the moment with waitUntil or advance, starts a
 * wait, moves on and compares what is left. travelTo changes only how that moment reads as local
 * time, so zone and clock can shift apart. waitUntil takes its text as local time and must
 * therefore be called in the zone the text is meant for. Whatever has to outlast a launch must be
 * saved before it.
 */
#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/DeterministicController.h"
#include "config/LootDropTableController.h"
#include "store/CloudTime.h"
#include "store/EconomyScene.h"
#include "ui/language/LocalizationController.h"

namespace game {
namespace {

using namespace std::chrono_literals;
using Economy = EconomyController;

class EconomyControllerTimersTest : public EconomyScene {
protected:
    // The zone belongs to the whole process, so a test that travelled must not leave it to those
    // that run after it.
    ~EconomyControllerTimersTest() { travelTo("UTC0"); }

    // Moves the player, not the clock: the C library reads TZ anew on tzset, and the same moment
    // then has another local time.
    static void travelTo(const char* zone) {
        ::setenv("TZ", zone, 1);
        ::tzset();
    }
    /// Both for two hours.
    void borrowAndOpenGift() {
        // The settings take the value first and the key second, and both durations are seconds in
        // the form of text: 7200 is two hours.
        scene->add<DeterministicController>();
        LootDropTableController::instance().addChunkedLootEntry("free_gift_interval_seconds", 1, "7200", 1);
        EnvironmentController::addEnvironmentValueForKey("7200", "limited time item unlock duration seconds");
        Economy::freeGiftDidActivate();
        Economy::unlockItemForLimitedTime("item_laser");
    }
    // In this notation the sign is turned round: CET-1 lies one hour ahead of UTC. Summer time,
    // two hours ahead, lasts from the last Sunday in March to the last Sunday in October.
    static constexpr const char* kBerlin = "CET-1CEST,M3.5.0,M10.5.0/3";
};

TEST_F(EconomyControllerTimersTest, TheDailyRewardComesAfterMidnight) {
    EXPECT_TRUE(Economy::dailyRewardAvailable());
    const struct {
        // A reward is due after the fewest whole hours that lead from the claim into the next day,
        // and it is given out 64 seconds early. A claim at 23:59:30 waits one hour, until
        // 00:59:30, so 00:58:26 is the first second that counts. One at 00:00:10 waits 24 hours
        // and one at 14:35:20 waits ten.
        const char *claim, *notYet, *there;
    } rows[] = {
        {"2024-06-01 23:59:30", "2024-06-02 00:58:25", "2024-06-02 00:58:26"},
        {"2024-06-03 00:00:10", "2024-06-03 23:59:05", "2024-06-03 23:59:06"},
        {"2024-06-05 14:35:20", "2024-06-06 00:34:15", "2024-06-06 00:34:16"},
    };
    for (const auto& row : rows) {
        waitUntil(row.claim);
        Economy::dailyRewardDidActivate();
        waitUntil(row.notYet);
        EXPECT_FALSE(Economy::dailyRewardAvailable()) << row.claim;
        waitUntil(row.there);
        EXPECT_TRUE(Economy::dailyRewardAvailable()) << row.claim;
    }
    // Asking whether a reward is there does not count as taking it: three claims, three rewards.
    EXPECT_EQ(Economy::playerTotalDailyRewards(), 3);
}

TEST_F(EconomyControllerTimersTest, HalfHoursGoToTheEvenHour) {
    waitUntil("2024-06-01 21:30:00");
    Economy::dailyRewardDidActivate();  // until 0:30
    // Two and a half hours are left here and one and a half an hour later. Both read 2, since a
    // half is rounded to the even neighbour.
    waitUntil("2024-06-01 22:00:00");
    EXPECT_EQ(Economy::hoursToNextDailyReward(), 2);
    waitUntil("2024-06-01 23:00:00");
    EXPECT_EQ(Economy::hoursToNextDailyReward(), 2);
}

TEST_F(EconomyControllerTimersTest, FindsTheRewardOfADay) {
    EnvironmentController::addEnvironmentValueForKey("30", "daily_final_item");
    EnvironmentController::addEnvironmentValueForKey("24", "daily_final_item_repeat_start");
    ZDebug::SetLogLevel(LogLevel::All);
    // Commands are split at line ends and their parts at tabs. The name of a command may have any
    // case, and the mystery ID is expected in lower case below. The last line lacks its coins, so
    // it has to log a syntax error and leave the others in force.
    CommandDispatch::splitAndExecute(
        "dailyReward\t1\t100\nDAILYREWARD\t2\t200\tyes\tGoodguy_"
        "Cat\ndailyReward\t5\t500\ndailyReward\t27\t2700\ndailyReward\t28");
    ZDebug::SetLogLevel(LogLevel::None);
    EXPECT_TRUE(scene->logged("Command Failed: syntax error"));
    const struct {
        // A day without an entry of its own gets the latest one before it: day 4 pays what day 2
        // does, day 9 what day 5 does. Day 0 lies before the first entry and has no reward at all.
        // After the final day 30 the rewards repeat instead of staying at the last: day 31 pays
        // 2700, but day 35 pays 500 again.
        int day, coins;
    } rows[] = {{0, 0},     {1, 100},   {2, 200},   {4, 200},   {9, 500},
                {30, 2700}, {31, 2700}, {28, 2700}, {29, 2700}, {35, 500}};
    for (const auto& row : rows) {
        const DailyReward* reward = economy->rewardForDay(row.day);
        EXPECT_EQ(reward ? reward->coinAmount : 0, row.coins) << row.day;
    }
    EXPECT_TRUE(economy->rewardForDay(2)->isMystery);
    EXPECT_EQ(economy->rewardForDay(2)->mysteryID, "goodguy_cat");
}

TEST_F(EconomyControllerTimersTest, FreeGiftsWaitLongerEachTime) {
    scene->add<DeterministicController>();
    LootDropTableController::instance().addChunkedLootEntry("free_gift_interval_seconds", 1, "600", 1);
    LootDropTableController::instance().addChunkedLootEntry("free_gift_interval_seconds", 9, "6000", 1);
    EXPECT_TRUE(Economy::freeGiftAvailable());
    Economy::freeGiftDidActivate();
    EXPECT_EQ(Economy::timeToNextFreeGift(), 600s);
    // The gift, too, comes 64 seconds early: of 600 seconds, 535 are not enough and 536 are.
    deviceClock().advance(535s);
    EXPECT_FALSE(Economy::freeGiftAvailable());
    deviceClock().advance(1s);
    EXPECT_TRUE(Economy::freeGiftAvailable());
    Economy::freeGiftDidActivate();
    // The second gift already draws the longer interval. The reset then makes a gift available
    // without any time passing.
    EXPECT_EQ(Economy::timeToNextFreeGift(), 6000s);
    Economy::resetFreeGiftTime();
    EXPECT_TRUE(Economy::freeGiftAvailable());
}

TEST_F(EconomyControllerTimersTest, AClockThatWasAheadOnceCostsOneWaitAndNoMore) {
    // All three waits start in a far future that is saved, so after the launch their starting
    // times lie decades ahead.
    waitUntil("2099-01-01 12:00:00");
    Economy::dailyRewardDidActivate();
    Economy::freeGiftDidActivate();
    Economy::unlockItemForLimitedTime("item_laser");
    Economy::save();
    launch({{"limited time item unlock duration seconds", "3600"}});  // by the right time
    scene->add<DeterministicController>();
    LootDropTableController::instance().addChunkedLootEntry("free_gift_interval_seconds", 1, "600", 1);
    // The first pass runs before Bootstrap, the second after it. Both find the full waits although
    // 100 seconds lie between them, so the time before Bootstrap does not count. The waits run
    // from the second pass on, which is why 500 of the 600 seconds are left after the loop.
    for (const bool isConfirmed : {false, true}) {
        SCOPED_TRACE(isConfirmed);
        if (isConfirmed) CloudTime::Bootstrap({}, "");
        EXPECT_LE(Economy::timeToNextDailyReward(), 24h);
        EXPECT_EQ(Economy::timeToNextFreeGift(), 600s);
        EXPECT_EQ(Economy::timeToLimitedLock("item_laser"), 3600s);
        deviceClock().advance(100s);
    }
    EXPECT_EQ(Economy::timeToNextFreeGift(), 500s);
    deviceClock().advance(24h);
    EXPECT_TRUE(Economy::dailyRewardAvailable() && Economy::freeGiftAvailable());
    EXPECT_FALSE(Economy::itemIsUnlocked("item_laser"));
}

TEST_F(EconomyControllerTimersTest, AJumpOfLocalTimeNeitherShortensNorLengthensAWait) {
    const struct {
        // In each row one real hour passes, but the local clock moves by another amount: two hours
        // when summer time begins, three on the flight east, five backwards on the flight west and
        // none when summer time ends. A wait measured by local time alone would be wrong in all
        // four.
        const char *name, *utc, *from, *to;
    } rows[] = {{"the night in which summer time begins", "2027-03-28 00:30:00", kBerlin, kBerlin},
                {"a flight to the east", "2027-06-01 12:00:00", kBerlin, "GST-4"},
                {"a flight to the west", "2027-07-01 12:00:00", kBerlin, "EST5EDT,M3.2.0,M11.1.0"},
                {"the night in which it ends", "2027-10-31 00:30:00", kBerlin, kBerlin}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        // The row gives its moment in UTC, so the zone has to be UTC until waitUntil has read it.
        travelTo("UTC0");
        waitUntil(row.utc);
        travelTo(row.from);
        borrowAndOpenGift();
        deviceClock().advance(1h);
        travelTo(row.to);
        EXPECT_EQ(Economy::timeToLimitedLock("item_laser"), 1h);
        EXPECT_EQ(Economy::timeToNextFreeGift(), 1h);
    }
}

TEST_F(EconomyControllerTimersTest, AClockThatGoesBackALittleOnAJourneyEndsNoBoost) {
    borrowAndOpenGift();
    travelTo("GST-4");
    // The start now lies 30 seconds ahead of the clock. The time left stays at the full two hours
    // and does not grow to two hours and 30 seconds.
    deviceClock().advance(-30s);
    EXPECT_EQ(Economy::timeToLimitedLock("item_laser"), 2h);
}

TEST_F(EconomyControllerTimersTest, ATimeThatWasStoredAloneCountsAsLocalTime) {
    // Still in UTC here, so this is noon in Berlin. The 11:00 stored below is one hour ago by
    // local time and leaves one of two hours; taken for UTC it would lie in the future.
    waitUntil("2027-06-01 10:00:00");
    travelTo(kBerlin);
    borrowAndOpenGift();
    for (const char* key : {"item_laser tryout start time", "last free gift time"})  // by an earlier version
        Economy::setPlayerStringForKey(key, "2027-06-01 11:00:00");
    EXPECT_EQ(Economy::timeToLimitedLock("item_laser"), 1h);
    EXPECT_EQ(Economy::timeToNextFreeGift(), 1h);
    Economy::lockItem("item_laser");
    EXPECT_FALSE(Economy::itemIsTimeLimited("item_laser"));
}

TEST_F(EconomyControllerTimersTest, WhoSetsHisClockByHandAndThenHisZoneLosesNothing) {
    waitUntil("2027-06-01 14:00:00");  // by the clock on his wall in Berlin, but not by UTC
    borrowAndOpenGift();
    Economy::save();
    launch();
    travelTo(kBerlin);
    // 13:00 UTC is 15:00 in Berlin, one hour after the start by the clock on the wall, but one
    // hour before it if the start is taken for UTC. The wall clock must win here, which leaves one
    // of the two hours.
    deviceClock().changeTimeOfDay(std::chrono::sys_days(std::chrono::year(2027) / 6 / 1) + 13h);
    CloudTime::Bootstrap({}, "");
    EnvironmentController::addEnvironmentValueForKey("7200", "limited time item unlock duration seconds");
    EXPECT_EQ(Economy::timeToLimitedLock("item_laser"), 1h);
}

TEST_F(EconomyControllerTimersTest, KnowsHowLongAgoTheGameWasFirstStarted) {
    EXPECT_FALSE(Economy::checkIfTimeHasPassedSinceGameStart(600));
    // The 600 seconds count as passed almost half a minute early: 570 are too few, 571 are enough.
    deviceClock().advance(570s);
    EXPECT_FALSE(Economy::checkIfTimeHasPassedSinceGameStart(600));
    deviceClock().advance(1s);
    EXPECT_TRUE(Economy::checkIfTimeHasPassedSinceGameStart(600));
}

TEST_F(EconomyControllerTimersTest, PromptsStayAwayLongerTheMoreOftenTheyAreDismissed) {
    EXPECT_EQ(Economy::timeTillShowingOtherPlatformPopup(), 0s);
    Economy::setPlayerStringForKey("last other platform popup", timeText(toLocalTime(CloudTime::UtcTime())));
    const struct {
        // The wait grows in steps at the third and fifth dismissal. At the fifth the prompt is
        // also marked to stop, and as nothing here clears that mark, this row has to come last.
        int dismissals;
        std::chrono::hours wait;
        bool stops;
    } rows[] = {
        {0, 24h, false}, {2, 24h, false}, {3, 72h, false}, {4, 72h, false}, {5, 120h, true},
    };
    const std::string version = ConfigurationController::majorVersion();
    for (const auto& row : rows) {
        Economy::setPlayerIntForKey("OtherPlatformDismissed" + version, row.dismissals);
        EXPECT_EQ(Economy::timeTillShowingOtherPlatformPopup(), row.wait) << row.dismissals;
        EXPECT_EQ(Economy::playerStringForKey("OtherPlatformStopShowing" + version), row.stops ? "YES" : "");
    }
}

TEST_F(EconomyControllerTimersTest, CountsTheDaysInARowAcrossTheYear) {
    const struct {
        // Calendar days count, not spans of 24 hours: one second from the last of December to the
        // first of January makes a third day. Leaving out January 2 starts again at 1. Each row is
        // a launch of its own and knows the day before only through the save at its end.
        const char* day;
        int inARow;
    } rows[] = {
        {"2023-12-30 10:00:00", 1}, {"2023-12-31 23:59:59", 2}, {"2024-01-01 00:00:00", 3},
        {"2024-01-03 08:00:00", 1}, {"2024-12-31 08:00:00", 1}, {"2025-01-01 08:00:00", 2},
    };
    for (const auto& row : rows) {
        launch();
        deviceClock().changeTimeOfDay({});
        waitUntil(row.day);
        CloudTime::Bootstrap({}, "");
        economy->daysInARowCalendar->calculateCalendar();
        EXPECT_EQ(economy->daysInARowCalendar->daysInARow, row.inARow) << row.day;
        Economy::save();
    }
}

TEST_F(EconomyControllerTimersTest, WritesTimesForPeople) {
    scene->add<LocalizationController>()->currentLanguageDictionary = {{"show_time_hours", "<1> h"},
                                                                       {"show_time_minutes", "<1> min"}};
    const struct {
        // A time below zero reads as zero. The words drop the seconds and also the minutes if
        // there are none, while the digits keep every place. Whole days fall away in both: 25
        // hours and a minute read as one hour and a minute.
        std::chrono::seconds time;
        const char *words, *digits;
    } rows[] = {
        {-5s, "0 min", "00:00:00"},
        {2h + 5min + 9s, "2 h 5 min", "02:05:09"},
        {3h, "3 h", "03:00:00"},
        {25h + 1min, "1 h 1 min", "01:01:00"},
    };
    for (const auto& row : rows) {
        EXPECT_EQ(Economy::timeToString(row.time), row.words);
        EXPECT_EQ(Economy::timeToSimpleString(row.time), row.digits);
    }
}

}  // namespace
}  // namespace game
