/*
 * Checks daily missions from the calendar to the flight: which mission a day has, how a written
 * line is read, what a win pays, and what a mission changes while it lasts. Missions come either
 * from the game's own calendar through missionOn() or from lines that write() sends through the
 * command dispatcher for March 2040. Tests then complete a mission directly, or start it in the
 * real game and end it by a crash or Escape. The order matters: launch() comes first, then the
 * mission is written or fetched, then it is started.
 */
#include "gameflow/daily/DailyMissionController.h"

#include <cmath>
#include <set>

#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyController.h"
#include "engine/core/Random.h"
#include "foundation/NotificationServer.h"
#include "gameflow/daily/GameModifierPack.h"
#include "gameflow/daily/MissionFlight.h"
#include "gameflow/playlist/PlaylistController.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "player/pickups/PowerupAutoDropper.h"
#include "player/pickups/PowerupController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "ui/language/LocalizationController.h"

namespace game {
namespace {

using namespace std::chrono;
using DailyMissionControllerTest = MissionFlight;

// Walks through every day of the range and gathers the names in use. Afterwards each objective,
// modifier and pack must have turned up at least once, so one that is added but never scheduled
// fails here.
TEST_F(DailyMissionControllerTest, EachDayToTheEndOf2031HasAMissionOfItsOwnThatCanBeWon) {
    launch();
    std::set<std::string> ofTheMonth, used;
    for (sys_days day = 2026y / 11 / 1; day <= sys_days(2031y / 12 / 31); day += days(1)) {
        const auto mission = missions().missionOn(day);
        ASSERT_TRUE(mission);
        SCOPED_TRACE(mission->tsvString());
        std::string task = mission->objective->name;
        // The task is the objective's name with its modifiers' names joined on. Two days count as
        // the same only if both agree; pilot, terrain and quest make no difference.
        used.insert(task);
        if (mission->modifierPack) used.insert(mission->modifierPack->name);
        const ScoringType type = mission->objective->scoringType;
        for (const Ref<GameModifier>& rule : mission->modifiers) {
            task += rule->name;
            used.insert(rule->name);
            // Without a gun, only objectives of collecting or bouncing are allowed.
            EXPECT_TRUE(rule->name != "GunNone" || type == ScoringType::Collectables || type == ScoringType::Bounces);
        }
        // Tasks must differ within a month but may return in the next.
        if (mission->date.day() == 1d) ofTheMonth.clear();
        EXPECT_TRUE(ofTheMonth.insert(task).second);
        EXPECT_TRUE(Assets::current().get<QuestDefinition>(mission->quest));
        EXPECT_LE(mission->modifiers.size(), 3u) << "the screens have no more rows";
    }
    const auto expectKnown = [&](const std::string& name, const std::string& key) {
        EXPECT_TRUE(used.contains(name)) << name;
        EXPECT_NE(LocalizationController::stringForKey(key), "") << key;
    };
    for (const auto& each : missions().allObjectives) expectKnown(each->name, each->localizedNameKey());
    for (const auto& each : missions().allModifiers) expectKnown(each->name, each->localizedNameKey());
    for (const auto& each : missions().allModifierPacks) EXPECT_TRUE(used.contains(each->name)) << each->name;
}

TEST_F(DailyMissionControllerTest, AWrongLineIsRefusedOrMended) {
    launch();
    // Taken before the wrong lines, to prove that a refused line leaves no entry behind.
    const std::size_t count = missions().dailyMissionsByDate.size();
    EXPECT_FALSE(write("Kills110", 0, 32));
    scene->expectError("Could not parse daily mission date: 2040-03-32");
    EXPECT_FALSE(write("Nothing"));
    scene->expectError("Could not parse daily mission objective: nothing");
    EXPECT_EQ(missions().dailyMissionsByDate.size(), count);

    // A pack is unfolded into its modifiers, here three.
    EXPECT_EQ(write("Kills110\tPackArsenal")->modifiers.size(), 3u);
    // The day is already taken by the line before. The second line is refused and write() hands
    // back the mission that was there, hence Kills110 and not Coins40.
    EXPECT_EQ(write("Coins40")->objective->name, "Kills110");
    scene->expectError("Could not add daily mission");

    // Unknown pilots and terrains are replaced by known ones, and an unknown word among the
    // modifiers is dropped while its neighbours stay: "GunNone, what CoinRain" becomes "GunNone,
    // CoinRain".
    CommandDispatch::execute(
        "dailymission\t2040-03-11\tnobody\tnowhere\tdaily_stroll\tKills110\tGunNone, what CoinRain");
    const auto mended = missions().missionOn(2040y / 3 / 11);
    EXPECT_TRUE(SpecialCharacterController::instance()->getCharacterInfo(mended->pilot));
    EXPECT_TRUE(LootDropTableController::instance().tableExists(mended->terrain));
    EXPECT_TRUE(mended->tsvString().ends_with("\tKills110\tGunNone, CoinRain"));

    // With no terrain left to choose from, the unknown name is kept as written.
    missions().allTerrainIDs.clear();
    CommandDispatch::execute("dailymission\t2040-03-12\tnobody\tnowhere\tdaily_stroll\tKills110");
    EXPECT_EQ(missions().missionOn(2040y / 3 / 12)->terrain, "nowhere");
}

TEST_F(DailyMissionControllerTest, EachPaysOnceAndAllOfAMonthClearIt) {
    launch();
    const auto first = write("Kills110", 0, 3), second = write("Kills110", 0, 20);
    int cleared = 0;
    NotificationServer::instance().addObserver(&game->object(), "DailyMissionMonthClearedNotification",
                                               [&] { ++cleared; });
    first->Complete();
    // Completing a mission again must not pay again: the tickets below are those of a single win.
    first->Complete();
    EXPECT_EQ(EconomyController::playerGoldenTickets(), missions().ticketsForAWin());
    // The key has no leading zeros: 3 March is 2040-3-3.
    EXPECT_EQ(EconomyController::playerStringForKey("dailymissioncompleted-2040-3-3"), "true");
    EXPECT_EQ(cleared, 0);
    second->Complete();
    // A mission added to a month already cleared neither takes the clearing back nor lets it be
    // announced twice.
    write("Kills110", 0, 21);
    missions().CheckMonthsCleared();
    EXPECT_EQ(cleared, 1);
    EXPECT_EQ(DailyMissionController::clearedMonthCount(), 1);
}

/// What a day brings to one who shoots down at once whatever can be hit, until its quest has been flown once.
struct Met {
    // Each enemy is its name and its rounded place, such as "name 13" for x = 1.26. Each drop is
    // the pickup's name, or "none" for an enemy that left nothing.
    std::vector<std::string> enemies, drops;
};

class SameDay : public MissionFlight {
protected:
    // Plays in steps of one second, cut into as many frames as asked, and shoots down all targets
    // after each step. The shots thus fall at the same game times at any frame rate. It stops when
    // the playlist's quest count rises, or fails after 200 seconds.
    Met flyItsQuest(int framesPerSecond) {
        Met met;
        const auto isBalloon = [](const Component& enemy) {  // it comes by the clock, before or after the others
            return enemy.object().name == "enemy_special_destructable_gift";
        };
        NotificationServer& server = NotificationServer::instance();
        server.addObserver(&game->object(), "EnemyWasSpawnedNotification", [&](const Value& value) {
            const Component& enemy = *value.as<Component>();
            // Rounding to tenths lets small differences between frame rates pass.
            const int place = int(std::lround(enemy.object().position().x * 10));
            if (!isBalloon(enemy)) met.enemies.push_back(enemy.object().name + " " + std::to_string(place));
        });
        const int first = game->playlist->questCount;
        for (int second = 0; second < 200 && game->playlist->questCount == first; ++second) {
            scene->frames(framesPerSecond, 1.0 / framesPerSecond);
            const auto& lying = game->powerups->powerupContainer->children();
            for (const auto& enemy : game->currentlyTargetableEnemyControllers()) {
                // The list is a live reference, so comparing its size around die() tells whether
                // this very enemy dropped something. It relies on the pickup being added before
                // die() returns.
                const std::size_t before = lying.size();
                enemy->die();
                if (!isBalloon(*enemy)) met.drops.push_back(lying.size() > before ? lying.back()->name : "none");
            }
        }
        EXPECT_GT(game->playlist->questCount, first);
        // The observer holds references to locals of this call, so it must be gone before they
        // are; otherwise the next flight would write into a list that no longer exists.
        server.removeObserver(&game->object(), "EnemyWasSpawnedNotification");
        met.drops.resize(100);  // later a frame more or less decides who is shot down first
        return met;
    }
};

TEST_F(SameDay, IsTheSameForEverybodyAndOnEachTryAndTheNextIsNot) {
    std::vector<Met> days;
    for (const year_month_day day : {2026y / 11 / 22, 2026y / 11 / 26, 2026y / 11 / 11}) {
        launch();
        // Seeded once per day and not again before the retry. Enemies or drops drawn from this
        // shared generator would therefore differ between the two tries.
        Random::seed(int(unsigned(day.day())));
        const auto mission = missions().missionOn(day);
        SCOPED_TRACE(mission->tsvString());
        // Out of reach, so that the mission is not won before the quest has been flown.
        mission->objective->goalScore = 100000;
        start(mission);
        const Met first = flyItsQuest(30);
        crash();
        tap("MissionEnd/DailyMissionFailedButtons/Row/Retry");
        // Retry does not pass through start(), which set this for the first try.
        game->player->godMode = true;
        // Twice the frame rate of the first try: what comes may not depend on it.
        const Met second = flyItsQuest(60);
        EXPECT_EQ(first.enemies, second.enemies);
        EXPECT_EQ(first.drops, second.drops);
        days.push_back(first);
    }
    // Only the first two days are compared with each other; the third is checked just against its
    // own retry.
    EXPECT_NE(days[0].enemies, days[1].enemies);
    EXPECT_NE(days[0].drops, days[1].drops);
}

TEST_F(DailyMissionControllerTest, ItsRulesAndItsPilotEndWithIt) {
    launch();
    // The chosen pilot differs from the mission's, so the test can see the mission's pilot take
    // over and the player's own return.
    EconomyController::unlockItem("goodguy_dog");
    EconomyController::setPlayerStringForKey("character selected", "goodguy_dog");
    start(write("Kills110\tPackPayday"));
    EXPECT_EQ(game->currentCharacterKey, "goodguy_fox");
    EXPECT_EQ(game->currentTerrainTag(), "forest");
    EXPECT_EQ(game->playlist->autoDropper->rateMultiplier, 2);
    crash();
    tap("MissionEnd/DailyMissionFailedButtons/Row/Calendar");
    press(Key::Return, 1);  // the explanation
    press(Key::Escape, 1);
    // One Escape may already have led back; a second is pressed only if it has not.
    if (!shows("FitoutMiddleButtons")) press(Key::Escape, 2);
    EXPECT_EQ(game->playlist->autoDropper->rateMultiplier, 1);
    EXPECT_EQ(game->currentCharacterKey, "goodguy_dog");
    EXPECT_EQ(game->currentTerrainTag(), "western");
}

TEST_F(DailyMissionControllerTest, GivenUpBeforeItBeganItLeavesTheNextFlightItsEnemies) {
    launch();
    // Called directly, since start() would run a full second and insist that the mission is
    // current, while here Escape comes after 0.3 seconds.
    game->playDailyMission(write("Kills110"));
    scene->seconds(0.3);
    press(Key::Escape, 2);
    EXPECT_FALSE(missions().currentDailyMission);
    game->menuController->object().send("endGameFromPause");
    scene->seconds(2);
    EXPECT_TRUE(shows("DailyMissionsFailScreen") && !shows("DailyMissionProgressBanner"));
    EconomyController::setPlayerStringForKey("hasViewedDailyMissions", "true");
    tap("MissionEnd/DailyMissionFailedButtons/Row/Calendar");
    tap("TopButtons/DailyMissionsBackButton/backbutton");
    takeOff();
    scene->seconds(3);
    // An ordinary flight after the abandoned mission must have its enemies again.
    EXPECT_FALSE(game->currentlyActiveEnemies().empty());
}

}  // namespace
}  // namespace game
