/*
 * Plays ordinary runs from the hangar to death and back, and checks the score banners, the
 * continue, the waves of enemies, the days played, pausing, analytics and shadows. The fixture
 * boots into the hangar, and its helpers form a cycle: takeOff(), dieWith(), goHome(). Each helper
 * lets simulated time pass, so that panels are in place when the test looks at them. The scores
 * and the wallet live in EconomyController and carry over from one run to the next within a test.
 */
#include <gmock/gmock.h>

#include "enemies/EnemyController.h"
#include "engine/data/DeviceClock.h"
#include "engine/services/RecordedServices.h"
#include "gameflow/MainScene.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/PlayerController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "world/terrain/TerrainMachine.h"

namespace game {
namespace {

struct GameControllerRunTest : MainScene {
    GameControllerRunTest() { bootIntoTheHangar(); }

    void takeOff() {
        post("FirstPlayerInputNotification");
        scene.seconds(1);
    }
    // Adds to the score of the run instead of replacing it, and brings the top score up to date
    // before the player dies. With 0 it is just a death.
    void dieWith(int score) {
        EconomyController::incrementCurrentScore(score);
        EconomyController::syncTopScore();
        game->player->object().send("makeYourPeace");
        scene.seconds(2.5);
    }
    void goHome() {
        game->showFitOutScreen();
        scene.seconds(2);
    }
    bool shows(const char* panel) const { return game->interfacePanels->panelIsShowing(panel); }
};

TEST_F(GameControllerRunTest, ScoresAreCheeredFromTheSecondRunOn) {
    // The first 1000 has nothing to beat and gets no cheer. Measured against it, 880 is still good
    // and 820 is not, while 1100 is a new best.
    const struct {
        int score;
        bool best, good;
    } runs[] = {{1000, false, false}, {880, false, true}, {820, false, false}, {1100, true, false}};
    for (const auto& run : runs) {
        SCOPED_TRACE(run.score);
        takeOff();
        // With no continue left, death leads straight to the end of the run and its banners
        // instead of an offer that waits for an answer.
        game->continuesAvailable = 0;
        dieWith(run.score);
        EXPECT_EQ(shows("HighScoreBanner"), run.best);
        EXPECT_EQ(shows("GoodScoreBanner"), run.good);
        goHome();
    }
}

TEST_F(GameControllerRunTest, OnlyAScoreThatIsWorthItMayGoOnAndOnlyOnce) {
    takeOff();
    // 5 points are too few for an offer, 50 are enough.
    dieWith(5);
    EXPECT_FALSE(shows("ContinueBanner"));
    goHome();
    takeOff();
    dieWith(50);
    ASSERT_TRUE(shows("ContinueBanner"));
    const int price = game->menuController->calculateContinueCoins();
    // Brings the wallet to exactly the price, whatever was in it. The 0 below then proves that
    // this price was taken, no more and no less.
    EconomyController::incrementWallet(price - EconomyController::playerWallet());
    post("ContinueWithCoinsPressedNotification");
    EXPECT_EQ(EconomyController::playerWallet(), 0);
    scene.seconds(1);
    EXPECT_TRUE(game->playerIsActive);
    EXPECT_TRUE(game->player->unbreakable);
    // Lets the protection run out, so that the next death finds an ordinary player.
    scene.seconds(4);
    dieWith(0);
    EXPECT_FALSE(game->playerIsActive);
    EXPECT_FALSE(shows("ContinueBanner"));
}

TEST_F(GameControllerRunTest, TheProgressBarLeavesWithAFlightThatCannotGoOn) {
    takeOff();
    ASSERT_TRUE(shows("QuestProgressBanner"));
    // 5 points earn no offer, so the bar has no flight to wait for.
    dieWith(5);
    EXPECT_FALSE(shows("QuestProgressBanner"));
}

TEST_F(GameControllerRunTest, AfterADailyMissionTheNextRunIsAPlainOne) {
    const Ref<DailyMissionController> daily = DailyMissionController::instance();
    // An empty mission is enough to make this the flight of a daily mission.
    daily->currentDailyMission = std::make_shared<DailyMission>();
    // A static flag that the test does not take back. Waves in the second flight show that the
    // game no longer follows it.
    GameController::delayStartingPlaylist = true;
    takeOff();
    scene.seconds(2);
    EXPECT_EQ(game->playlist->waveCount, 0);
    dieWith(0);
    // Has to drop the mission; otherwise the next flight would be taken for one too.
    game->ClearGame();
    scene.seconds(1);
    EXPECT_FALSE(daily->currentDailyMission);
    takeOff();
    scene.seconds(2);  // of peace
    EXPECT_GT(game->playlist->waveCount, 0);
}

TEST_F(GameControllerRunTest, ComingBackOnTheNextDayCountsAsADayPlayed) {
    // The first day counts before the clock has moved. The 24 hours pass between leaving and
    // coming back, because it is the return that has to notice the new day.
    for (const int days : {1, 2, 3}) {
        EXPECT_EQ(EconomyController::instance()->daysInARowCalendar->daysInARow, days);
        game->applicationPaused(true);
        deviceClock().advance(std::chrono::hours(24));
        game->applicationPaused(false);
    }
}

TEST_F(GameControllerRunTest, WhoComesBackInFlightIsCountedIn) {
    // Leaves and returns without a frame in between, then gives the game two frames to react.
    const auto leaveAndComeBack = [&] {
        for (const bool away : {true, false}) game->applicationPaused(away);
        scene.frames(2);
    };
    leaveAndComeBack();
    EXPECT_FALSE(game->gameIsPaused) << "in the hangar";
    takeOff();
    post("PauseGameNotification");
    leaveAndComeBack();
    EXPECT_TRUE(game->gameIsPaused);
    EXPECT_FALSE(shows("ThreeTwoOneCountdown")) << "his own pause is his to end";
    post("UnpauseGameNotification");
    leaveAndComeBack();
    EXPECT_TRUE(game->gameIsPaused);
    EXPECT_TRUE(shows("ThreeTwoOneCountdown"));
}

TEST_F(GameControllerRunTest, StartsAndDeathsAreCounted) {
    // The analytics take ownership with reset(); the pointer stays usable as long as the entry is
    // not replaced.
    auto* counter = new RecordedAnalytics;
    Outside::current().analytics["zoomly"].reset(counter);
    // 600 and 601 lie on both sides of a border between two ranges of coins; 0 belongs to no
    // reported range.
    for (const int coins : {0, 600, 601}) {
        takeOff();
        // Set during the flight, just before the death that reports it.
        game->getCoinsInGame = coins;
        dieWith(0);
        goHome();
    }
    std::string story;
    // Only events that contain one of these parts are told, without the first six characters of
    // their names.
    for (const auto& event : counter->events)
        for (const char* part : {"START_GAME", "GET_COIN", "FIRST_DIE"})
            if (event.name.find(part) != std::string::npos) story += event.name.substr(6) + " ";
    EXPECT_EQ(story,
              "START_GAME GET_COIN_FROM_ONE_GAME TUTORIAL_FIRST_DIE "
              "START_GAME GET_COIN_FROM_ONE_GAME GET_COIN_351_600 "
              "START_GAME GET_COIN_FROM_ONE_GAME GET_COIN_601_2000 ");
}

TEST_F(GameControllerRunTest, ShadowsStayOffOnceTheyAreSwitchedOff) {
    takeOff();
    scene.seconds(2);  // until somebody comes
    game->terrain->oceanTerrainTable = "isle_terrain_table";
    // Puts down terrain that has shadows; without them the last check would hold before anything
    // was switched off.
    for (const char* table : {"city_terrain_table", "isle_terrain_table"})
        game->terrain->replaceTerrainFromTable(table);
    ASSERT_TRUE(game->terrain->hasShadows());
    const Ref<EnemyController> enemy = findComponent<EnemyController>();
    // The enemy gets a shadow of its own, so there is something on it to be switched off.
    enemy->shadow = scene.object("Shadow");
    game->object().send("deactivateShadows");
    EXPECT_FALSE(enemy->shadow->isActive());
    EXPECT_FALSE(game->terrain->hasShadows()) << "or the next enemy would bring one";
}

}  // namespace
}  // namespace game
