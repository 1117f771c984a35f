/*
 * Draws a daily reward's coins from a configured range, in a new scene each time, so that equal
 * results can only come from equal seeds. The amount of 50 is what remains when no range applies.
 */
#include "store/DailyReward.h"

#include "TestScene.h"
#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/LootDropTableController.h"

namespace game {
namespace {

TEST(DailyReward, DrawsTheSameCoinsForEveryoneWithTheSameSeed) {
    const auto draw = [](int day, const std::string& mystery, const std::string& range, const std::string& seed) {
        TestScene scene;
        scene.add<DeterministicController>();
        LootDropTableController::instance().addLootEntry(
            *std::make_unique<Command>("lootEntry\tdaily_gift_range\t" + range + "\t1"));
        return DailyReward{day, 50, true, mystery}.coinAmountFromRange(seed);
    };
    EXPECT_EQ(draw(13, "", "100-100000", "a"), draw(13, "", "100-100000", "a"));
    EXPECT_NE(draw(13, "", "100-100000", "a"), draw(13, "", "100-100000", "b"));
    EXPECT_EQ(draw(13, "", "7-7", "a"), 7);
    // Day 12 keeps its fixed 50 where day 13 draws, and so does day 13 with a mystery text.
    EXPECT_EQ(draw(12, "", "7-7", "a"), 50);
    EXPECT_EQ(draw(13, "override_coins", "7-7", "a"), 50);
    // Missing or reversed bounds, letters, a trailing space and a bound beyond int all fall back
    // to 50.
    for (const char* bad : {"7", "7-", "-7", "9-7", "x-y", "7-9 ", "1-99999999999"})
        EXPECT_EQ(draw(13, "", bad, "a"), 50) << bad;
}

}  // namespace
}  // namespace game
