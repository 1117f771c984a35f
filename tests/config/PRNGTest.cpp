/*
 * Checks the random streams against fixed numbers, their restart and their ranges, and the trace
 * log that shows where two recorded runs begin to differ.
 */
#include "config/PRNG.h"

#include "TestScene.h"
#include "engine/data/TemporaryFolder.h"

namespace game {
namespace {

TEST(PRNG, GivesTheSameStreamOnEveryMachine) {
    const uint64_t draws[] = {0xba957588b78e118f, 0x309a1ee0d5731c21, 0xa6910252121ea8f5, 0x427e38481d59f7b7,
                              0x33910efad9ff4934};
    // Seed 0 shares the stream of seed 4, so a caller cannot use the two as different seeds.
    for (const uint64_t seed : {0, 4}) {
        PRNG random(seed, "layout");
        for (const uint64_t expected : draws) EXPECT_EQ(random.Next(), expected) << "seed " << seed;
    }
}

TEST(PRNG, ResetStartsTheSequenceOver) {
    PRNG random(77, "layout");
    const uint64_t first = random.Next();
    for (int i = 0; i < 20; ++i) random.Next();
    random.Reset();
    EXPECT_EQ(random.Next(), first);
    random.Reset(78);
    EXPECT_NE(random.Next(), first);
}

TEST(PRNG, WholeNumbersStayBelowTheUpperEnd) {
    PRNG random(1, "layout");
    int seen[4] = {};
    for (int i = 0; i < 4000; ++i) ++seen[random.Range(0, 4)];
    for (int count : seen) EXPECT_NEAR(count, 1000, 150);

    // The upper end is excluded, and an empty range gives one less than its end: 5 to 5 is 4.
    const struct { int min, max, drawn; } rows[] = {{0, 1, 0}, {5, 5, 4}, {0, 0, -1}, {-7, -6, -7}};
    for (const auto& row : rows) EXPECT_EQ(random.Range(row.min, row.max), row.drawn) << row.min << " to " << row.max;
}

TEST(PRNG, ShowsWhereTwoRunsPartWays) {
    TestScene scene;
    const engine::TemporaryFolder folder;
    std::filesystem::create_directory(folder.path / "content");
    Assets::current().readFolder(folder.path / "content");

    PRNG random(1, "layout");
    // A braced list is evaluated from left to right, so the first trace gets number 0.
    random.logLines = {random.ShortTrace(), random.ShortTrace()};
    EXPECT_EQ(random.logLines[0].substr(0, 4), "[0]\t");
    EXPECT_NE(random.logLines[1].find("\ttesting::Test::Run\t"), std::string::npos);
    random.SaveLog();
    random.LoadLog();
    EXPECT_EQ(random.lastLogLines, random.logLines);

    // The common start [1] is shown for both traces, followed by the first part that differs;
    // ship, which comes later, is left out.
    EXPECT_EQ(PRNG::LinesUntilDifferent("[1]\tguns\tship", "[1]\tbombs"),
              "Current trace:\n       [1]\n => guns\nLogged trace:\n       [1]\n => bombs");
    // The index counts characters, not bytes, as the accented letter takes two bytes in UTF-8. A
    // text that merely continues the other one counts as no difference.
    EXPECT_EQ(PRNG::GetFirstDiffIndex("\u00e9a", "\u00e9b"), 1);
    EXPECT_EQ(PRNG::GetFirstDiffIndex("a", "ab"), -1);
}

}  // namespace
}  // namespace game
