#include "gameflow/daily/DailyMissionController.h"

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

TEST_F(DailyMissionControllerTest, EachDayToTheEndOf2031HasAMissionOfItsOwnThatCanBeWon) {
    launch();
    std::set<std::string> ofTheMonth, used;
    for (sys_days day = 2026y / 11 / 1; day <= sys_days(2031y / 12 / 31); day += days(1)) {
        const auto mission = missions().missionOn(day);
        ASSERT_TRUE(mission);
        SCOPED_TRACE(mission->tsvString());
        std::string task = mission->objective->name;
        used.insert(task);
        const ScoringType type = mission->objective->scoringType;
        for (const Ref<GameModifier>& rule : mission->modifiers) {
            task += rule->name;
            used.insert(rule->name);
            EXPECT_TRUE(rule->name != "GunNone" || type == ScoringType::Collectables || type == ScoringType::Bounces);
        }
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
}

TEST_F(DailyMissionControllerTest, AWrongLineIsRefusedOrMended) {
    launch();
    const std::size_t count = missions().dailyMissionsByDate.size();
    EXPECT_FALSE(write("Kills110", 0, 32));
    scene->expectError("Could not parse daily mission date: 2040-03-32");
    EXPECT_FALSE(write("Nothing"));
    scene->expectError("Could not parse daily mission objective: nothing");
    EXPECT_EQ(missions().dailyMissionsByDate.size(), count);

    EXPECT_EQ(write("Kills110\tPackArsenal")->modifiers.size(), 3u);
    EXPECT_EQ(write("Coins40")->objective->name, "Kills110");
    scene->expectError("Could not add daily mission");

    CommandDispatch::execute(
        "dailymission\t2040-03-11\tnobody\tnowhere\tdaily_stroll\tKills110\tGunNone, what CoinRain");
    const auto mended = missions().missionOn(2040y / 3 / 11);
    EXPECT_TRUE(SpecialCharacterController::instance()->getCharacterInfo(mended->pilot));
    EXPECT_TRUE(LootDropTableController::instance().tableExists(mended->terrain));
    EXPECT_TRUE(mended->tsvString().ends_with("\tKills110\tGunNone, CoinRain"));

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
    first->Complete();
    EXPECT_EQ(EconomyController::playerGoldenTickets(), missions().ticketsForAWin());
    EXPECT_EQ(EconomyController::playerStringForKey("dailymissioncompleted-2040-3-3"), "true");
    EXPECT_EQ(cleared, 0);
    second->Complete();
    write("Kills110", 0, 21);
    missions().CheckMonthsCleared();
    EXPECT_EQ(cleared, 1);
    EXPECT_EQ(DailyMissionController::clearedMonthCount(), 1);
}

TEST_F(DailyMissionControllerTest, OneDayIsTheSameForEverybodyAndTheNextIsNot) {
    struct Met {
        std::vector<std::string> enemies, drops;
    };
    const auto meet = [this](int seed, int day) {
        launch();
        Random::seed(seed);
        if (seed == 2) {  // one who has flown before
            EconomyController::incrementWallet(500);
            takeOff();
            scene->seconds(4);
            crash();
            game->showFitOutScreen();
            scene->seconds(2);
        }
        Met met;
        const auto isBalloon = [](const Component& enemy) {  // it comes by the clock, before or after the others
            return enemy.object().name == "enemy_special_destructable_gift";
        };
        NotificationServer& server = NotificationServer::instance();
        server.addObserver(&game->object(), "EnemyWasSpawnedNotification", [&](const Value& value) {
            const Component& enemy = *value.as<Component>();
            if (!isBalloon(enemy)) met.enemies.push_back(enemy.object().name);
        });
        start(write("Points400\tBoostGenerous", 0, day, "daily_patrol"));
        for (int second = 0; second < 22; ++second) {
            scene->frames(20, 0.05);
            const auto& lying = game->powerups->powerupContainer->children();
            for (const auto& enemy : game->currentlyTargetableEnemyControllers()) {
                const std::size_t before = lying.size();
                enemy->die();
                if (!isBalloon(*enemy)) met.drops.push_back(lying.size() > before ? lying.back()->name : "none");
            }
        }
        EXPECT_GT(game->playlist->waveCount, 3);
        server.removeObserver(&game->object(), "EnemyWasSpawnedNotification");
        return met;
    };
    Met one = meet(1, 10), other = meet(2, 10), next = meet(1, 11);
    const auto cutToTheShorter = [](auto& a, auto& b) {  // the same time may lead one a little further
        a.resize(std::min(a.size(), b.size()));
        b.resize(a.size());
    };
    cutToTheShorter(one.enemies, other.enemies);
    cutToTheShorter(one.drops, other.drops);
    EXPECT_GT(std::ranges::count(one.drops, "powerup_coin_1"), 2);
    EXPECT_EQ(one.enemies, other.enemies);
    EXPECT_EQ(one.drops, other.drops);
    EXPECT_NE(one.enemies, next.enemies);
    EXPECT_NE(one.drops, next.drops);
}

TEST_F(DailyMissionControllerTest, ItsRulesAndItsPilotEndWithIt) {
    launch();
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
    if (!shows("FitoutMiddleButtons")) press(Key::Escape, 2);
    EXPECT_EQ(game->playlist->autoDropper->rateMultiplier, 1);
    EXPECT_EQ(game->currentCharacterKey, "goodguy_dog");
    EXPECT_EQ(game->currentTerrainTag(), "western");
}

TEST_F(DailyMissionControllerTest, GivenUpBeforeItBeganItLeavesTheNextFlightItsEnemies) {
    launch();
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
    EXPECT_FALSE(game->currentlyActiveEnemies().empty());
}

}  // namespace
}  // namespace game
