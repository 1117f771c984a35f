#include "config/LootDropTableController.h"

#include <gmock/gmock.h>

#include "TestScene.h"
#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/EnvironmentController.h"
#include "config/SharedCommands.h"
#include "foundation/ZDebug.h"

namespace game {
namespace {

using testing::ElementsAre;

struct LootDropTableControllerTest : testing::Test {
    LootDropTableControllerTest() {
        scene.add<DeterministicController>();
        ZDebug::SetLogLevel(LogLevel::All);
        SharedCommands::registerSharedCommands();
        EnvironmentController::addEnvironmentValueForKey("2.25.1", "bundleVersion");
    }
    ~LootDropTableControllerTest() override { ZDebug::SetLogLevel(LogLevel::None); }

    TestScene scene;
    LootDropTableController& loot = LootDropTableController::instance();
};

TEST_F(LootDropTableControllerTest, ScriptsFillTablesAndDrawFromThem) {
    CommandDispatch::execute(std::vector<std::string>{"lootEntry\tDrops\tCoin\t5", "lootEntry\tdrops\tdust\t0",
                                                      "lootEntry\tdrops\tash\tmany", "lootDrop\tdrops\tfound"});
    EXPECT_THAT(loot.allLootInTable("drops"), ElementsAre("coin"));
    EXPECT_EQ(EnvironmentController::stringForKey("found"), "coin");
    EXPECT_TRUE(scene.logged("Low Loot Entry: drops : ash : 0"));
    EXPECT_EQ(loot.dropLoot("nowhere"), "none");
    EXPECT_TRUE(scene.logged("syntax error. no table entries for table: nowhere"));
    EXPECT_EQ(loot.dropChunkedLootFromBag("drops", 1), "none");
}

TEST_F(LootDropTableControllerTest, ACounterSelectsTheChunk) {
    for (const int threshold : {50, 0, 10})
        loot.addChunkedLootEntry("gifts", threshold, "up to " + std::to_string(threshold), 1);
    const struct {
        int value;
        const char* drawn;
    } rows[] = {
        {-3, "up to 0"}, {0, "up to 0"}, {5, "up to 10"}, {10, "up to 10"}, {51, "up to 50"},
    };
    for (const auto& row : rows) EXPECT_EQ(loot.dropChunkedLoot("Gifts", row.value), row.drawn) << row.value;
    EXPECT_THAT(loot.allLootEntriesInChunkedTables("gifts"), ElementsAre("up to 50", "up to 0", "up to 10"));
}

TEST_F(LootDropTableControllerTest, ANamedStreamRepeatsItsDraws) {
    for (const char* key : {"a", "b", "c", "d"}) loot.addChunkedLootEntry("waves", 0, key, 1);
    const auto draws = [&] {
        DeterministicController::instance()->InitializeRandomForKeyWithFixedSeed("WaveSelection");
        loot.ResetAllLastPicks();
        std::string drawn;
        for (int i = 0; i < 20; ++i) drawn += loot.dropChunkedLoot("waves", 0, "WaveSelection");
        return drawn;
    };
    EXPECT_EQ(draws(), draws());
}

}  // namespace
}  // namespace game
