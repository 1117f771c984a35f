/*
 * Fills loot tables, partly through script commands, and checks what is drawn from them: plain
 * tables, tables split into chunks by a counter, and draws from a named random stream. The second
 * fixture adds stored player values, because the multipliers for new content and the list of
 * bosses met are kept there.
 */
#include "config/LootDropTableController.h"

#include <gmock/gmock.h>

#include "TestScene.h"
#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/EnvironmentController.h"
#include "config/SharedCommands.h"
#include "foundation/debug/ZDebug.h"
#include "store/EconomyScene.h"

namespace game {
namespace {

using testing::ElementsAre;
using Lines = std::vector<std::string>;

struct LootDropTableControllerTest : testing::Test {
    LootDropTableControllerTest() {
        // Draws take their numbers from this controller's streams, so it has to be in the scene
        // before a table is used.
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
    // Both dust with weight 0 and ash, whose many reads as 0, stay out of the table, which leaves
    // coin as the one possible draw.
    CommandDispatch::execute(Lines{"lootEntry\tDrops\tCoin\t5", "lootEntry\tdrops\tdust\t0",
                                   "lootEntry\tdrops\tash\tmany", "lootDrop\tdrops\tfound"});
    EXPECT_THAT(loot.allLootInTable("drops"), ElementsAre("coin"));
    EXPECT_EQ(EnvironmentController::stringForKey("found"), "coin");
    EXPECT_TRUE(scene.logged("Low Loot Entry: drops : ash : 0"));
    EXPECT_EQ(loot.dropLoot("nowhere"), "none");
    EXPECT_TRUE(scene.logged("syntax error. no table entries for table: nowhere"));
    // Chunked tables are kept apart from plain ones, so drops is unknown here.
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
    // The lowest threshold that is not below the value is chosen: 5 goes to 10, while 51 is above
    // them all and falls back to 50. The order of adding does not matter for that, though the
    // listing keeps it.
    for (const auto& row : rows) EXPECT_EQ(loot.dropChunkedLoot("Gifts", row.value), row.drawn) << row.value;
    EXPECT_THAT(loot.allLootEntriesInChunkedTables("gifts"), ElementsAre("up to 50", "up to 0", "up to 10"));
}

TEST_F(LootDropTableControllerTest, ANamedStreamRepeatsItsDraws) {
    for (const char* key : {"a", "b", "c", "d"}) loot.addChunkedLootEntry("waves", 0, key, 1);
    const auto draws = [&] {
        DeterministicController::instance()->InitializeRandomForKeyWithFixedSeed("WaveSelection");
        // The last pick influences the next draw, so restarting the stream alone would not repeat
        // the sequence.
        loot.ResetAllLastPicks();
        std::string drawn;
        for (int i = 0; i < 20; ++i) drawn += loot.dropChunkedLoot("waves", 0, "WaveSelection");
        return drawn;
    };
    EXPECT_EQ(draws(), draws());
}

struct NewContentTest : EconomyScene {
    NewContentTest() {
        scene->add<DeterministicController>();
        SharedCommands::registerSharedCommands();
        EnvironmentController::addEnvironmentValueForKey("2.25.1", "bundleVersion");
        // The weights are equal, so without a multiplier about half of the draws are new.
        CommandDispatch::execute(Lines{"lootEntry\tboss_spawn_table\told\t1", "lootEntry\tboss_spawn_table\tnew\t1"});
    }
    int timesNewIsDrawn() {
        int times = 0;
        for (int i = 0; i < 300; ++i) times += loot.dropLoot("boss_spawn_table") == "new";
        return times;
    }
    LootDropTableController& loot = LootDropTableController::instance();
};

TEST_F(NewContentTest, ComesMoreOftenAtFirst) {
    CommandDispatch::execute(Lines{"adjustWeighting\tnew\tufo\tboss_spawn_table\t-\t-\t1000",
                                   "adjustWeighting\told\tcrab\tboss_spawn_table\t-\t-\t1",
                                   "adjustWeighting\told\tcrab\tboss_spawn_table\t-\t-\tsoon"});
    // New now weighs 1000 against 1. Its multiplier is stored under the release 2.2, taken from
    // 2.25.1, whereas crab's 1 and the unreadable soon leave no key.
    EXPECT_GT(timesNewIsDrawn(), 280);
    EXPECT_EQ(EconomyController::playerFloatForKey("ufo_lastMultiplier2.2"), 1000);
    EXPECT_FALSE(EconomyController::playerHasKey("crab_lastMultiplier2.2"));
}

TEST_F(NewContentTest, ABossThatWasMetComesBackInTheNextRun) {
    CommandDispatch::execute("adjustWeighting\tnew\tufo\tboss_spawn_table\t-\t-\t1.5");
    // The command above has tied ufo to the entry new, so this call can find it by that name and
    // set its multiplier to 0, which rules it out.
    loot.AdjustLootMultiplierWithAltKey("boss_spawn_table", "ufo", 0, true);
    EconomyController::setPlayerFloatForKey("ufo_lastMultiplier2.2", 0.5f);
    EconomyController::setPlayerStringForKey("bossesSeen", "ufo|");
    EXPECT_EQ(timesNewIsDrawn(), 0);

    loot.resetBossesSeen();
    // Even odds would give 150 of 300, and the margin of 60 leaves room for chance.
    EXPECT_NEAR(timesNewIsDrawn(), 150, 60);
    EXPECT_EQ(EconomyController::playerStringForKey("bossesSeen"), "");
}

TEST_F(NewContentTest, PilotsOfABlockComeOftenerOutOfThePrizeMachine) {
    pilots->bootstrap();
    addPilot("ann", "spring");
    addPilot("bob", "autumn");
    for (const char* pilot : {"ann", "bob"}) loot.addChunkedLootEntry("machine", 0, pilot, 1);
    // The command names the block, not the pilot, so ann must already be known as part of spring.
    // She then weighs 1000 against bob's 1.
    CommandDispatch::execute("adjustWeightingPilots\tspring\tmachine\t-\t-\t1000");
    int anns = 0;
    for (int i = 0; i < 300; ++i) anns += loot.dropChunkedLoot("machine", 0) == "ann";
    EXPECT_GT(anns, 280);
}

}  // namespace
}  // namespace game
