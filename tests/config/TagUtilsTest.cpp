/*
 * Draws from four small records, two tagged speed and two tagged hard, and checks which of them
 * TagUtils returns for exclusive tags, required tags and constraints. The fixture holds the
 * records, a list of pointers to them and one seeded generator. Each draw moves that generator on,
 * so a draw added to a test shifts those after it.
 */
#include "config/TagUtils.h"

#include <gmock/gmock.h>

namespace game {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;
using Texts = std::vector<std::string>;

struct Record : ITagged {
    Record(std::string name, Texts tags, float chance = 1)
        : name_(std::move(name)), tags_(std::move(tags)), chance_(chance) {}
    const std::string& name() const override { return name_; }
    const Texts& Tags() const override { return tags_; }
    float Chance() const override { return chance_; }

    std::string name_;
    Texts tags_;
    float chance_;
};

struct TagUtilsTest : testing::Test {
    const Record fast{"Fast", {"speed", "hard"}}, slow{"Slow", {"speed"}}, armour{"Armour", {"hard"}},
        plain{"Plain", {}};
    const TagUtils::Items all{&fast, &slow, &armour, &plain};
    PRNG random{11, "test"};
};

TEST_F(TagUtilsTest, DrawsByWeight) {
    int counts[3] = {};
    // The weights add up to 4, so index 0 is due a quarter of the 4000 draws, about 1000, and
    // index 1 gets none.
    for (int i = 0; i < 4000; ++i) ++counts[TagUtils::IntForGivenProbabilities({1, 0, 3}, &random)];
    EXPECT_NEAR(counts[0], 1000, 120);
    EXPECT_EQ(counts[1], 0);
    EXPECT_EQ(TagUtils::IntForGivenProbabilities({}, &random), -1);
    EXPECT_EQ(TagUtils::IntForGivenProbabilities({-1, -2}, &random), -1);
}

TEST_F(TagUtilsTest, KeepsOneOfThoseThatShareAnExclusiveTag) {
    Texts exclusive{"speed"};
    for (int i = 0; i < 20; ++i) {
        const auto chosen = TagUtils::RandomTaggedForCriteria(all, {}, &exclusive, &random);
        EXPECT_EQ(chosen.size(), 3u);
        // Each count is 0 or 1, so unequal counts mean that exactly one of the two is left.
        EXPECT_NE(std::ranges::count(chosen, &fast), std::ranges::count(chosen, &slow));
    }
    EXPECT_THAT(TagUtils::RandomTaggedForCriteria(all, {"speed", "hard"}, nullptr, &random), ElementsAre(&fast));
}

TEST_F(TagUtilsTest, TakesWhatTheConstraintsAskFor) {
    // Armour is the name of a record and not one of its tags, so a constraint matches names too.
    const TagConstraints one{{"Armour"}}, two{{"hard"}, 2, 2}, many{{"speed"}, 5, 5};
    EXPECT_THAT(TagUtils::RandomTaggedForCriteria(all, {one}, {}, random), ElementsAre(&armour));
    // What is already taken counts, whichever constraint comes first.
    for (int i = 0; i < 20; ++i)
        EXPECT_THAT(TagUtils::RandomTaggedForCriteria(all, {one, two}, {}, random),
                    UnorderedElementsAre(&armour, &fast));
    // Five are asked for but two carry the tag: the result is just shorter.
    EXPECT_THAT(TagUtils::RandomTaggedForCriteria(all, {many}, {}, random), UnorderedElementsAre(&slow, &fast));
}

TEST_F(TagUtilsTest, TheSameSeedChoosesTheSame) {
    PRNG first(5, "a"), second(5, "b");
    const std::vector<TagConstraints> constraints{{{"speed"}}, {{"hard"}}};
    for (int i = 0; i < 10; ++i)
        EXPECT_EQ(TagUtils::RandomTaggedForCriteria(all, constraints, {"speed"}, first),
                  TagUtils::RandomTaggedForCriteria(all, constraints, {"speed"}, second));
}

}  // namespace
}  // namespace game
