/*
 * Checks what the command lines of the configuration make of the enemy kinds, and how living
 * enemies are counted and found. Kinds are looked up by their exact ID or filtered by tags, some
 * of which name landscapes, while the living ones come from `enemy` and leave the count when they
 * are culled or killed.
 */
#include "enemies/EnemyInfoController.h"

#include "config/LootDropTableController.h"
#include "enemies/EnemyScene.h"
#include "world/terrain/TerrainMachine.h"

namespace game {
namespace {

using EnemyInfoControllerTest = EnemyScene;
using Ids = std::vector<std::string>;

TEST_F(EnemyInfoControllerTest, TheConfigurationDeclaresEachType) {
    CommandDispatch::execute("enemyConfig\tqueen\t80.5\t40\tbug\t boss ");
    CommandDispatch::execute("animationConfig\tqueen\t12\tone\t two \tthree");
    const EnemyInfo& queen = *infos->infoForEnemy("queen");
    EXPECT_EQ(queen.health, 80.5f);
    EXPECT_EQ(queen.score, 40);
    EXPECT_TRUE(queen.isBoss);
    EXPECT_EQ(queen.myAnimation->fps, 12);
    EXPECT_EQ(queen.myAnimation->frame(1), "two");
    // Index 5 does not simply wrap round the three frames, for 5 modulo 3 is 2 and would give
    // "three".
    EXPECT_EQ(queen.myAnimation->frame(5), "one");
    EXPECT_EQ(infos->infoForEnemy("Queen"), nullptr);
    EXPECT_FALSE(infos->infoForEnemy("wasp")->isBoss);

    CommandDispatch::execute("enemyConfig\tqueen\t1\t1");
    EXPECT_EQ(infos->infoForEnemy("queen")->health, 1);
    EXPECT_EQ(infos->allEnemyIDs(), (Ids{"fly", "wasp", "queen", "queen"}));
}

TEST_F(EnemyInfoControllerTest, SomeLiveOnlyInTheirOwnLandscape) {
    game->terrain = scene.world.addAsleep("Land").add<TerrainMachine>();
    game->terrain->currentTerrainTag = "ice";
    for (const char* line : {"lootEntry\tall_terrain_tags_table\tice\t1", "lootEntry\tall_terrain_tags_table\tsand\t1"})
        CommandDispatch::execute(line);
    ASSERT_EQ(LootDropTableController::instance().allLootInTable("all_terrain_tags_table").size(), 2u);
    for (const char* line :
         {"camel\t1\t1\tbeast\tsand", "fox\t1\t1\tbeast\tsand\tice", "lizard\t1\t1\tbeast\t-ice", "crow\t1\t1\tbeast"})
        CommandDispatch::execute(std::string("enemyConfig\t") + line);
    // In the ice the camel drops out, as it names just sand, and so does the lizard, which rules
    // ice out. The fox has ice among its landscapes and the crow names none.
    EXPECT_EQ(infos->allEnemyIDsThatMatchTags({"beast"}), (Ids{"fox", "crow"}));
    EXPECT_EQ(infos->allEnemyIDsThatMatchTags({"beast", "bug"}), Ids());
}

TEST_F(EnemyInfoControllerTest, KnowsWhoIsAlive) {
    enemy("fly", {0, 1, 5});
    EnemyController& wasp = enemy("wasp", {3, 1, 5});
    enemy("fly", {0, 1, 2});
    EXPECT_EQ(infos->activeHealthOnScreen(), 9);
    // The wasp and the second fly are both exactly 3 away, so the range includes its edge.
    EXPECT_EQ(infos->enemiesWithinRange({0, 1, 5}, 3).size(), 3u);
    EXPECT_EQ(infos->enemiesWithinRange({0, 1, 5}, 2.9f).size(), 1u);
    wasp.cull();
    NotificationServer::instance().postNotification("EnemyWasDestroyedNotification", wasp);
    EXPECT_EQ(alive(), 2);
    EXPECT_EQ(infos->totalEnemyKilledCount, 1);
    infos->killAllActiveEnemies();
    EXPECT_EQ(alive(), 0);
}

TEST_F(EnemyInfoControllerTest, HealthGrowsWithTheRun) {
    infos->countVsHealthScale = Curve::linear(0, 1, 4, 3);
    // The curve runs from 1 at 0 to 3 at 4, so 2 quests give a factor of 2 and the wasp gets 5 * 2
    // = 10.
    playlist->questCount = 2;
    EXPECT_EQ(enemy("wasp").health, 10);
}

}  // namespace
}  // namespace game
