#include "engine/core/Text.h"

#include <gmock/gmock.h>

namespace engine {
namespace {

TEST(Text, LowersLettersOfEveryLanguageAlike) {
    EXPECT_EQ(lowered("EnemySpawns_1.2"), "enemyspawns_1.2");
    EXPECT_EQ(lowered("ÉCLAIR ПИЛОТ 飛行"), "éclair пилот 飛行");
    EXPECT_EQ(lowered("TITLE I"), "title i");
}

TEST(Text, TrimsOnlyTheEnds) {
    EXPECT_EQ(trimmed(" \t two words\r\n"), "two words");
    EXPECT_EQ(trimmed(" \r"), "");
}

TEST(Text, SplitsAndKeepsEmptyPieces) {
    EXPECT_THAT(split("a||b|", '|'), testing::ElementsAre("a", "", "b", ""));
    EXPECT_THAT(split("", '|'), testing::ElementsAre(""));
}

}  // namespace
}  // namespace engine
