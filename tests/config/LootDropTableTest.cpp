/*
 * Draws from one loot table with a fixed random stream and checks its rules by counting: rarer
 * repeats, bags that empty before they refill, and multipliers that scale an entry's weight.
 */
#include "config/LootDropTable.h"

#include <gmock/gmock.h>

#include <map>

#include "config/PRNG.h"

namespace game {
namespace {

struct LootDropTableTest : testing::Test {
    using Counts = std::map<std::string, int>;

    Counts drawn(int times) {
        Counts counts;
        for (int i = 0; i < times; ++i) ++counts[table.dropLoot(random)];
        return counts;
    }
    LootDropTable table;
    PRNG random{3, "test"};
};

TEST_F(LootDropTableTest, RepeatsMustBeDrawnTwice) {
    table.addEntry("coin", 1);
    table.addEntry("gun", 1);
    int repeats = 0;
    for (int i = 0; i < 4000; ++i) {
        const std::string last = table.dropLoot(random);
        repeats += table.dropLoot(random) == last;
    }
    // A repeat must come up in two picks running, which is 1/2 * 1/2 with two equal entries, so
    // about a quarter of the 4000 pairs.
    EXPECT_NEAR(repeats, 1000, 120);
}

TEST_F(LootDropTableTest, EachDrawTakesTwoNumbersFromTheStream) {
    PRNG same(3, "test");
    table.addEntry("coin", 1);
    table.addEntry("gun", 1);
    drawn(10);
    // Ten draws use twenty numbers whether or not the second pick was needed, which keeps the
    // stream's position independent of the results.
    for (int i = 0; i < 20; ++i) same.Next();
    EXPECT_EQ(random.Next(), same.Next());
}

TEST_F(LootDropTableTest, ABagGivesEverythingOnceBeforeItRefills) {
    for (const char* key : {"coin", "gun", "bomb"}) table.addEntry(key, 1);
    for (int round = 0; round < 5; ++round) {
        Counts counts;
        for (int i = 0; i < 3; ++i) ++counts[table.dropLootFromBag(random)];
        EXPECT_EQ(counts, (Counts{{"coin", 1}, {"gun", 1}, {"bomb", 1}}));
    }
    table.dropLootFromBag(random);
    // Without the reset the next three would be the two left in the bag and one from a refilled
    // bag, which could repeat.
    table.resetBag();
    Counts counts;
    for (int i = 0; i < 3; ++i) ++counts[table.dropLootFromBag(random)];
    EXPECT_EQ(counts.size(), 3u);
}

TEST_F(LootDropTableTest, MultipliersScaleUntilTheyAreReset) {
    table.addEntry("coin", 1);
    table.addEntry("gun", 1);
    table.addEntry("bomb", 1);
    table.AddAlternateLootKey("gun", "weapon");
    table.AdjustChanceForEntry("coin", 0, false);
    table.AdjustChanceForEntryWithAltKey("weapon", 0, true);
    EXPECT_EQ(drawn(50), (Counts{{"bomb", 50}}));
    // The last argument decides what survives this: coin was set with false and comes back, gun
    // with true and stays at 0.
    table.ResetAdjustedChances();
    EXPECT_EQ(drawn(50).size(), 2u) << "the gun's multiplier was to be kept";
    table.setMultiplierWithAltKey("weapon", 1);
    EXPECT_EQ(drawn(50).size(), 3u);
}

TEST_F(LootDropTableTest, NothingToWinIsNoError) {
    EXPECT_EQ(table.dropLoot(random), "");
    EXPECT_EQ(table.dropLootFromBag(random), "");
    table.addEntry("coin", 1);
    table.addEntry("gun", 1);
    table.AdjustChanceForEntry("coin", 0, false);
    table.AdjustChanceForEntry("gun", 0, false);
    // When the weights have all become zero the last entry is drawn, not the empty text that an
    // empty table gives.
    EXPECT_EQ(table.dropLoot(random), "gun");
}

}  // namespace
}  // namespace game
