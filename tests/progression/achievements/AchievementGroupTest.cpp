/*
 * Checks how achievement groups count what happens in the game, keep it and tell the player.
 * Events posted as notifications, or counts set directly, reach the groups of
 * AchievementController; the tests then read the count for each level, the stored record, the
 * banner or the calls to the games service. Groups with special rules are made by the command that
 * defines them from text columns. The running game shares its groups, so counts within a test
 * build on one another and the order of events matters.
 */
#include "progression/achievements/AchievementGroup.h"

#include <gmock/gmock.h>

#include "config/CommandDispatch.h"
#include "engine/data/DeviceClock.h"
#include "foundation/NotificationServer.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "progression/achievements/AchievementController.h"
#include "screens/records/AchievementsPanel.h"
#include "ui/WholeGame.h"

namespace game {

namespace {

using testing::ElementsAre;

class AchievementCounting : public WholeGame {
protected:
    static AchievementController& all() { return *AchievementController::instance(); }
    static AchievementGroup& group(const std::string& name) {
        // Adds the prefix and dereferences the result of the search at once, so the name must be
        // that of an existing group.
        return *std::ranges::find(all().achievementGroups, "achievement_" + name, &AchievementGroup::id);
    }
    /// From the column of what is counted on, with blanks for tabs.
    static AchievementGroup& define(const std::string& id, const std::string& columns) {
        CommandDispatch::execute(replaced("defineAchievement " + id + " -- -- " + columns, " ", "\t"));
        all().achievementGroups.back().Initialize();
        // Tests hold on to these references while they define further groups, so the container
        // must leave its elements in place when it grows at the end.
        return all().achievementGroups.back();
    }
    static std::vector<int> progress(const AchievementGroup& of) {
        std::vector<int> counts;
        for (int level = 1; level <= of.levelCount(); ++level) counts.push_back(of.ProgressForLevel(level));
        return counts;
    }
};

TEST_F(AchievementCounting, EveryKindHasAGroupWithMedalAndTextsThatHearsItsOwnEvent) {
    launch();
    std::set<AchievementScoringType> kinds;
    for (const AchievementGroup& each : all().achievementGroups) {
        kinds.insert(each.scoringType);
        EXPECT_TRUE(each.icon && !each.LocalizedName(1).empty() && !each.LocalizedDescription(1).empty()) << each.id;
    }
    EXPECT_EQ(kinds.size(), 16u);

    // The rows for objectives and daily missions carry no count, so the expected 2, 3 and 1 have
    // to come from these controllers.
    ObjectiveController::instance()->numObjectiveTypesCompleted = 2;
    ObjectiveController::instance()->numObjectiveVariantsCompleted = 3;
    DailyMissionController::instance()->completedDailyMissionCount = 1;
    // The rows run in order and their counts add up. The score goes to 7, then to 7 - 2 = 5. After
    // two deaths of the owl rogue_gallery stands at 1, as it counts different enemies; after the
    // third notches stands at 3; arcade_avenger stays at 0 until a boss dies.
    const struct {
        const char *event, *group;
        Value payload;
        int count;
    } rows[] = {
        {"PlayerScoreDidChange", "the_big_score", 7, 7},
        {"PlayerScoreDidChange", "the_big_score", -2, 5},
        {"PlayerScoreDidChange", "the_big_score_furious", 7, 0},
        {"CoinWasPickedUpNotification", "mo_money", {}, 1},
        {"EnemyWithIDDiedNotification", "arcade_avenger", "enemy_bot_owl", 0},
        {"EnemyWithIDDiedNotification", "rogue_gallery", "enemy_bot_owl", 1},
        {"EnemyWithIDDiedNotification", "notches", "enemy_bot_owl", 3},
        {"EnemyWithIDDiedNotification", "arcade_avenger", "enemy_boss_pigeon", 1},
        {"QuestCompleted", "next_level", {}, 1},
        {"WingCatWithIDWasSpawned", "sidekick_sortie", "wingcat_plain", 1},
        {"UsedBoostWithIDFromUpgradeScreen", "weapon_tester", "item_laser", 1},
        {"CoinsSpentOnBoostNotification", "hey_boost_spender", 60, 60},
        {"BallDidBounce", "having_a_ball", {}, 1},
        {"ObjectiveWasCompleted", "mission_mastery", {}, 2},
        {"ObjectiveWasCompleted", "more_drama", {}, 3},
        {"DailyMissionWasCompleted", "improbable_mission_agent", {}, 1},
        {"GotObjectiveCollectable", "hoard_of_the_rings", 1, 1},
        {"EscortScoreDidIncrement", "the_bodyguard", {}, 1},
        {"IncrementGoldenTicketAchievemnt", "gold_ticket_magnet", 4, 4},
        {"ShowFitoutDidCompleteNotification", "unstoppable", {}, 1},
        {"ItemWasUnlockedNotification", "crew_cabin", {}, 1},
    };
    for (const auto& row : rows) {
        post(row.event, row.payload);
        scene->frames(2);
        EXPECT_EQ(group(row.group).ProgressForLevel(1), row.count) << row.group;
    }

    for (const char* pilot : {"goodguy_dog_gold", "goodguy_random_gold"}) EconomyController::unlockItem(pilot);
    EXPECT_EQ(group("crew_cabin").ProgressForLevel(1), 2) << "the random one is nobody";

    // The pigeon has brought notches to 4, so counting this owl would make 5. The player's death
    // is set after the event but before the frames, so the group must look at it when it counts,
    // not when the event is posted.
    post("EnemyWithIDDiedNotification", "enemy_bot_owl");
    game->player->isDead = true;
    scene->frames(2);
    EXPECT_EQ(group("notches").ProgressForLevel(1), 4) << "not the one that took the player along";
}

TEST_F(AchievementCounting, WhoeverNeverClosesTheGamePlaysOnARowOfDaysAllTheSame) {
    launch();
    for (int day = 2; day <= 4; ++day) {
        deviceClock().advance(std::chrono::hours(24));
        game->showFitOutScreen(true);
        scene->seconds(3);
        // The highest count over the levels is taken, because a level that is won stops at its
        // goal.
        EXPECT_EQ(std::ranges::max(progress(group("unstoppable"))), day);
    }
}

TEST_F(AchievementCounting, LevelsCarryOverAndAFlightsCountStartsAnew) {
    launch();
    // The first yes or no after the goals makes a count start anew with a flight, the second makes
    // each level count for itself.
    AchievementGroup& sum = define("sum", "BallBounces -- 10,50,100 no no no no no -- -- -- no");
    AchievementGroup& each = define("each", "BallBounces -- 10,50,100 no yes no no no -- -- -- no");
    AchievementGroup& flight = define("flight", "BallBounces -- 10,100 yes no no no no -- -- -- no");
    AchievementGroup& done = define("done", "BallBounces -- 10 yes no no no no -- -- -- no");
    // The group sum counts 60 towards each goal and stops there: 10, 50, 60. In the group each,
    // the first level uses up 10 and the second the other 50, which leaves 0. At the take-off
    // flight keeps the 10 of its won level and loses the unfinished count.
    for (AchievementGroup* one : {&sum, &each, &flight, &done}) one->IncrementProgress(60);
    EXPECT_THAT(progress(sum), ElementsAre(10, 50, 60));
    EXPECT_THAT(progress(each), ElementsAre(10, 50, 0));
    takeOff();
    EXPECT_THAT(progress(flight), ElementsAre(10, 0));
    EXPECT_THAT(progress(done), ElementsAre(10));

    const std::size_t groups = all().achievementGroups.size();
    // A goal that is no number, a goal of 0, an unknown kind and missing columns have to be turned
    // away without adding a group.
    for (const char* columns : {"Points -- ten no no no no no -- -- -- no", "Points -- 0 no no no no no -- -- -- no",
                                "Hugs -- 1 no no no no no -- -- -- no", "Points"})
        CommandDispatch::execute(replaced(std::string("defineAchievement bad -- -- ") + columns, " ", "\t"));
    EXPECT_EQ(all().achievementGroups.size(), groups);
}

TEST_F(AchievementCounting, WhoeverHasWonAllMissionsCanGuardNoMoreChicks) {
    launch();
    DailyMissionController& missions = *DailyMissionController::instance();
    // Leaves two missions to win. Were there 30, the count would start at 28; the check before
    // each Complete() finds the medal locked at 28 and 29, and the thirtieth opens it.
    missions.completedDailyMissionCount = int(missions.dailyMissionsByDate.size()) - 2;
    for (const auto& day : {missions.dailyMissionsByDate.begin(), std::next(missions.dailyMissionsByDate.begin())}) {
        EXPECT_FALSE(group("the_bodyguard_furious").LevelUnlocked(1));
        day->second->Complete();
    }
    EXPECT_TRUE(group("the_bodyguard_furious").allLevelsComplete()) << "whatever the difficulty is now";
}

TEST_F(AchievementCounting, StoredRecordsAreReadKindlyAndMergedWithTheClouds) {
    launch();
    // Halves go to the even neighbour, so 2.5 gives 2 and 3.5 gives 4. A number in quotes and both
    // ways of writing true are accepted. The group has no ninth level, yet that entry has to
    // survive the next write.
    EconomyController::setPlayerStringForKey(
        "odd", R"({"progress1":2.5,"progress2":3.5,"progress3":"7","unlocked1":"TRUE","unlocked2":1,"progress9":4})");
    AchievementGroup& odd = define("odd", "BallBounces -- 10,50,100 no no no no no -- -- -- no");
    EXPECT_THAT(progress(odd), ElementsAre(2, 4, 7));
    EXPECT_EQ(odd.currentLevel(), 2);
    odd.IncrementProgress(1);
    EXPECT_THAT(EconomyController::playerStringForKey("odd"), testing::HasSubstr("progress9"));

    // The larger count wins: the second level keeps its local 5 (4 and the increment) against 1,
    // the third takes 9, and the first, absent here, stays at 2. A ticket marked as taken in the
    // incoming record counts as claimed.
    EconomyController::setPlayerStringForKey("odd", R"({"progress2":1,"progress3":9,"gotTicket1":true})");
    EconomyController::instance()->cloudSaveDidChange();
    EXPECT_THAT(progress(odd), ElementsAre(2, 5, 9));
    EXPECT_FALSE(odd.isUnclaimed(1));

    all().CountUniqueItem("wingcat_plain");
    // An empty record has no list of its own, so the sidekick counted just before must come from
    // the shared one.
    EconomyController::setPlayerStringForKey("old", "{}");
    AchievementGroup& old = define("old", "SidekicksUsed -- 5 no no yes no no -- -- hard no");
    EXPECT_THAT(progress(old), ElementsAre(1)) << "from the list that all groups shared";
}

TEST_F(AchievementCounting, AShowerOfCoinsCostsOneSaveAndBannersComeInTurn) {
    launch();
    // A save shows as a file that is new or has another write time, so the check below counts
    // files written.
    const auto files = [&] {
        std::map<std::string, std::filesystem::file_time_type> written;
        for (const auto& file : std::filesystem::recursive_directory_iterator(folder->path))
            if (file.path().filename().string().starts_with("core.dmp")) written[file.path()] = file.last_write_time();
        return written;
    };
    const auto before = files();
    for (int coin = 0; coin < 15; ++coin, scene->frames(4)) post("CoinWasPickedUpNotification");
    scene->seconds(3);
    EXPECT_EQ(std::ranges::count_if(
                  files(), [&](const auto& f) { return !before.contains(f.first) || before.at(f.first) != f.second; }),
              1);

    // Both medals are won at the same moment, so the second banner has to wait. With about 3
    // seconds for each, the checks at 1, 4 and 7.2 seconds meet the first, the second and none.
    group("the_big_score").SetProgress(400);
    group("mo_money").SetProgress(20);
    scene->seconds(1);
    EXPECT_EQ(textOf("AchievementUnlockedBanner/Card/Name"), "High flyer");
    EXPECT_TRUE(game->menuController->object().find("AchievementUnlockedBanner/Card/Stars/2/Won")->isActive());
    scene->seconds(3);
    EXPECT_EQ(textOf("AchievementUnlockedBanner/Card/Name"), "Pocket money");
    scene->seconds(3.2);
    EXPECT_FALSE(shows("AchievementUnlockedBanner"));
}

TEST_F(AchievementCounting, ABannerStaysItsTimeAlsoInAHurryAndAfterOneThatWasSentAway) {
    launch();
    Time::scale = 5;
    group("the_big_score").SetProgress(400);
    group("mo_money").SetProgress(20);
    scene->seconds(1.5);
    game->hidePanelWithName("AchievementUnlockedBanner");
    scene->seconds(1);
    ASSERT_EQ(textOf("AchievementUnlockedBanner/Card/Name"), "Pocket money");
    double seen = 0;
    // At a scale of 5, three seconds of game time would be over after 0.6, so the lower bound
    // fails if the banner follows the game's speed. The limit of 10 ends the loop if it stays.
    for (; shows("AchievementUnlockedBanner") && seen < 10; seen += 0.1) scene->seconds(0.1);
    EXPECT_GT(seen, 2);
    EXPECT_LT(seen, 4);
}

TEST_F(AchievementCounting, ABannerComesAtOnceAndOnceWhateverTheScreenDoes) {
    launch();
    group("mo_money").SetProgress(20);
    scene->frames(5);
    game->moveOutAllPanels();
    scene->seconds(2.5);
    EXPECT_TRUE(shows("AchievementUnlockedBanner"));
    // Five looks, from about 3.5 to 7.5 seconds: a banner shown again because the panels were
    // moved out would be met here.
    for (int second = 3; second < 8; ++second) {
        scene->seconds(1);
        EXPECT_FALSE(shows("AchievementUnlockedBanner")) << second;
    }
}

TEST_F(AchievementCounting, TheListOfMedalsTellsThemInPlaceOfBanners) {
    launch();
    group("the_big_score").SetProgress(400);
    group("mo_money").SetProgress(20);
    scene->seconds(1);
    ASSERT_TRUE(shows("AchievementUnlockedBanner"));
    // The second medal is still waiting for its banner, so opening the list must also empty the
    // queue.
    tap("FitoutBottomButtons/AchievementsButton");
    EXPECT_FALSE(shows("AchievementUnlockedBanner"));
    game->showFitOutScreen();
    scene->seconds(2);
    EXPECT_FALSE(shows("AchievementUnlockedBanner"));
}

TEST_F(AchievementCounting, WhatADemonstrationLendsIsNoDeed) {
    needsFirstTime = true;
    launch({{"isappstoredemo", "yes"}});
    game->showFitOutScreen(true);
    scene->seconds(3);
    EXPECT_EQ(all().numberOfAchievementsClaimed(), 0);
}

TEST_F(AchievementCounting, TheStoresServiceIsToldWhatItHasMissed) {
    launch({{"platform", "android"}});
    group("the_big_score").SetProgress(50);
    group("mo_money").SetProgress(10);
    group("notches").SetProgress(10);
    auto& service = record<RecordedGamesService>(Outside::current().gamesService);
    // Ten enemies of 25 are 40 percent, so the 38 known here is out of date and is raised, while
    // mo_money at 49.5 is near enough to be left alone. The big score is absent and must be
    // reported.
    service.achievements = {{"achievement_mo_money_1", false, 49.5}, {"achievement_notches_1", false, 38}};
    tap("FitoutBottomButtons/AchievementsButton");  // the screen signs him in
    using testing::Contains, testing::HasSubstr;
    EXPECT_THAT(service.calls, Contains(testing::StartsWith("reportPercent achievement_the_big_score_1")));
    EXPECT_THAT(service.calls, Contains("setStepsAtLeast achievement_notches_1 40"));
    EXPECT_THAT(service.calls, testing::Not(Contains(HasSubstr("mo_money"))));
}

TEST(AchievementDots, TheFirstStepFillsOneAndOnlyTheGoalAll) {
    // The share is rounded down, except at the start: 4 of 10 in 5 dots gives 2, 1 of 500 in 10
    // dots gives 0.02 but fills one, and 499 of 500 gives 9.98 and fills 9.
    const struct {
        int count, goal, dots, filled;
    } rows[] = {
        {2, 3, 3, 2}, {4, 10, 5, 2}, {0, 1, 1, 0}, {1, 1, 1, 1}, {0, 500, 10, 0}, {1, 500, 10, 1}, {499, 500, 10, 9},
    };
    for (const auto& row : rows) EXPECT_EQ(AchievementsPanel::filledDots(row.count, row.goal, row.dots), row.filled);
}

}  // namespace

}  // namespace game
