/*
 * Checks the text helpers one by one against literal results: letter case, trimming, splitting,
 * ordering, number formatting, replacing, and conversion between UTF-8 and UTF-16. The tests share
 * no state, so each can be read and changed on its own.
 */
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

TEST(Text, ComparesAsADictionaryDoes) {
    const char* inOrder[] = {"", "10", "apple", "Apple", "éclair", "eclipse", "Zoo"};
    // Neighbours are compared both ways, so the order has to be consistent. Byte order would put
    // "Zoo" before "apple" and "éclair" after "eclipse".
    for (size_t i = 1; i < std::size(inOrder); ++i) {
        EXPECT_LT(compareTexts(inOrder[i - 1], inOrder[i]), 0) << inOrder[i];
        EXPECT_GT(compareTexts(inOrder[i], inOrder[i - 1]), 0) << inOrder[i];
        EXPECT_EQ(compareTexts(inOrder[i], inOrder[i]), 0);
    }
}

TEST(Text, WritesNumbersShort) {
    EXPECT_EQ(toText(0.1f), "0.1");
    EXPECT_EQ(toText(0.1), "0.1");
    EXPECT_EQ(toText(-100000.0f), "-100000");
    EXPECT_EQ(toText(1e20f), "1e+20");
    EXPECT_EQ(toText(999999999999999.1), "999999999999999.1");
}

TEST(Text, ReplacesEveryPart) {
    EXPECT_EQ(replaced("<1> of <1>", "<1>", "3"), "3 of 3");
    // What has been written is not searched again: the first "aa" becomes "a", the third letter
    // stays, and the result is "aa".
    EXPECT_EQ(replaced("aaa", "aa", "a"), "aa");
    EXPECT_EQ(replaced("text", "", "x"), "text");
}

TEST(Text, SixteenBitUnitsComeBackUnchanged) {
    EXPECT_EQ(toUtf16("aé飛😀"), u"aé飛😀");
    std::u16string all;
    for (int unit = 0xFFFF; unit >= 0; --unit) all += static_cast<char16_t>(unit);  // downwards: no pairs
    // The second string is a lone high surrogate, a proper pair and a lone low one.
    for (const std::u16string& units : {all, std::u16string(u"\xD83D\xD83D\xDE00\xDE00")})
        EXPECT_TRUE(toUtf16(toUtf8(units)) == units);
}

TEST(Text, BytesThatAreNoTextAreMarked) {
    // The first literal is cut in two because "\xFFb" would be read as one longer escape. A broken
    // sequence gets one mark, not one per byte: C0 80 becomes a single U+FFFD.
    const struct {
        std::string bytes;
        std::u16string units;
    } rows[] = {
        {"a\xFF"
         "b",
         u"a\uFFFDb"},
        {"\xC3", u"\uFFFD"},
        {"\xE9\xA3", u"\uFFFD"},
        {"\xC0\x80", u"\uFFFD"},
        {"\x80", u"\uFFFD"},
        {"\xF7\xBF\xBF\xBF", u"\uFFFD"},
    };
    for (const auto& row : rows) EXPECT_TRUE(toUtf16(row.bytes) == row.units) << testing::PrintToString(row.bytes);
}

}  // namespace
}  // namespace engine
