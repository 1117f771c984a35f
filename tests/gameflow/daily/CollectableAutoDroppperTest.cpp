/*
 * Counts the notifications by which the dropper asks for a collectable, while the scene's clock is
 * moved on by hand. Each test starts the dropper with a fixed interval and compares the count just
 * before and just after a drop is due.
 */
#include "gameflow/daily/CollectableAutoDroppper.h"

#include "enemies/EnemyScene.h"

namespace game {
namespace {

struct CollectableAutoDroppperTest : EnemyScene {
    CollectableAutoDroppperTest() { count("SpawnCollectableNotification", drops); }
    // Without configured intervals and randomness the times are exact, so tests can stop a tenth
    // of a second short of a drop.
    CollectableAutoDroppper& dropper =
        *scene.add<CollectableAutoDroppper>({{"useConfigIntervals", false}, {"delayRandomnessAmount", 0}});
    int drops = 0;
};

TEST_F(CollectableAutoDroppperTest, AsksAgainAndAgainUntilItIsStopped) {
    dropper.startDropping(10, 0);
    scene.seconds(9.9);
    EXPECT_EQ(drops, 0);
    // 30.2 seconds have now passed, so drops came at 10, 20 and 30.
    scene.seconds(20.3);
    EXPECT_EQ(drops, 3);
    dropper.stopDropping();
    scene.seconds(30);
    EXPECT_EQ(drops, 3);
    dropper.restart();
    // restart() keeps the interval given earlier and waits it out in full before the next drop.
    scene.seconds(10.1);
    EXPECT_EQ(drops, 4);
}

TEST_F(CollectableAutoDroppperTest, OnADailyMissionItAsksOnce) {
    DailyMissionController::instance()->currentDailyMission = std::make_shared<DailyMission>();
    dropper.startDropping(1, 0);
    scene.seconds(10);
    EXPECT_EQ(drops, 1);
}

TEST_F(CollectableAutoDroppperTest, NothingComesWhileTheGameIsPaused) {
    dropper.startDropping(1, 0);
    scene.seconds(1.1);
    game->gameIsPaused = true;
    scene.seconds(1);
    const int before = drops;
    scene.seconds(10);
    EXPECT_EQ(drops, before);
    game->gameIsPaused = false;
    // Long enough for one drop but not two, whether the wait resumes or begins again.
    scene.seconds(1.7);
    EXPECT_EQ(drops, before + 1);
}

}  // namespace
}  // namespace game
