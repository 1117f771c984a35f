/*
 * Pins down how random streams get their seeds: from a hash of the key, or of date, key and extra
 * words joined into one text. Equal input must give equal draws in any scene, except for streams
 * that are meant to surprise.
 */
#include "config/DeterministicController.h"

#include <array>

#include "TestScene.h"
#include "engine/core/Random.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

using namespace std::chrono_literals;

TEST(DeterministicController, HashesTextsAlikeOnEveryMachine) {
    // Streams are seeded from these hashes, so a changed value would shift the draws that depend
    // on them.
    const struct {
        const char* text;
        uint64_t hash;
    } rows[] = {
        {"", 0x63e7a385e803},
        {"abc", 0xd6272bacec9bee23},
        {"EnemySpawns", 0x1d17ef9abf89e5d1},
    };
    for (const auto& row : rows) EXPECT_EQ(DeterministicController::StringUlongHash(row.text), row.hash) << row.text;
}

TEST(DeterministicController, TheSameDateGivesEveryPlayerTheSameStreams) {
    TestScene scene;
    auto& streams = *scene.add<DeterministicController>();
    const auto date = 2019y / 3 / 5;
    EXPECT_EQ(streams.ConcatValues(date, "EnemySpawns", {"0", "2"}), "20190305EnemySpawns\t0\t2");

    // With true, the key and the words 0 and 2 enter the seed along with the date. With false, as
    // further down, the key stays out, so a and b start alike.
    PRNG& enemies = streams.InitializeRandomForKeyWithDate("EnemySpawns", date, true, {"0", "2"});
    PRNG expected(DeterministicController::StringUlongHash("20190305EnemySpawns\t0\t2"), "");
    EXPECT_EQ(enemies.Next(), expected.Next());
    EXPECT_EQ(&enemies, &streams.RandomForKey("EnemySpawns")) << "who holds a stream keeps it";

    // Shared between keys.
    EXPECT_EQ(streams.InitializeRandomForKeyWithDate("a", date, false).Next(),
              streams.InitializeRandomForKeyWithDate("b", date, false).Next());
}

TEST(DeterministicController, AStreamStartsFromItsKeyUnlessItShallSurprise) {
    // Each call builds a new scene under another global seed. Of the four draws, the one for waves
    // comes from its key and must match; terrain is listed as unknown, and both defaults follow
    // the global seed as well.
    const auto firstDraws = [](uint64_t seed) {
        TestScene scene;
        Random::seed(seed);
        auto& streams = *scene.add<DeterministicController>({{"keysToDefaultToUnknownSeed", "terrain"}});
        return std::array{streams.RandomForKey("waves").Next(), streams.RandomForKey("terrain").Next(),
                          streams.RandomForKey("default").Next(), streams.defaultRandom().Next()};
    };
    const auto one = firstDraws(1), two = firstDraws(2);
    EXPECT_EQ(one[0], two[0]);
    for (int i = 1; i < 4; ++i) EXPECT_NE(one[i], two[i]) << i;
    EXPECT_NE(one[2], one[3]) << "the stream called default is not the default stream";
}

TEST(DeterministicController, SaysWhenTheSceneHasNone) {
    TestScene scene;
    ZDebug::SetLogLevel(LogLevel::ErrorOnly);
    // The lookup returns null besides logging the error, and finds the controller once it is
    // added.
    EXPECT_FALSE(DeterministicController::instance());
    scene.expectError("You have to have exactly one DeterministicController in the scene.");
    ZDebug::SetLogLevel(LogLevel::None);
    const auto* added = scene.add<DeterministicController>();
    EXPECT_EQ(DeterministicController::instance(), added);
}

}  // namespace
}  // namespace game
