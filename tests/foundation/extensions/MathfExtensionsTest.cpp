/*
 * Pins down how texts become numbers, flags and enum members, and how values are mapped from one
 * range to another. The number readers return 0 for what they cannot read or hold, whereas an
 * unknown enum member throws unless a fallback is given.
 */
#include "foundation/extensions/MathfExtensions.h"

#include <gtest/gtest.h>

#include <limits>

namespace game::MathfExtensions {
namespace {

TEST(MathfExtensions, ReadsEveryNumberStyleAndNothingElse) {
    // Brackets or a minus at the end make a number negative, but two signs make it unreadable.
    // Commas are dropped wherever they stand, so "2,5" is 25. A whole number may have a point or
    // an exponent as long as nothing is left behind the point: "1500e-2" is 15, while "12.5" gives
    // 0.
    const struct {
        const char* text;
        int whole;
        double real;
    } rows[] = {
        {"42", 42, 42},
        {"+42", 42, 42},
        {"42-", -42, -42},
        {" \t42\r\n", 42, 42},
        {"(42)", -42, -42},
        {"(42", 0, 0},
        {"42(", 0, 0},
        {"-42-", 0, 0},
        {"1,000", 1000, 1000},
        {"1,000.5", 0, 1000.5},
        {"1.000", 1, 1},
        {"12.5", 0, 12.5},
        {"2,5", 25, 25},
        {"1e3", 1000, 1000},
        {"1.5e1", 15, 15},
        {"1500e-2", 15, 15},
        {"0.0004e4", 4, 4},
        {"1e", 0, 0},
        {"-\u00a42.50", 0, -2.5},
        {"7\u00a4", 7, 7},
        {".5", 0, 0.5},
        {"0", 0, 0},
        {"2147483647", 2147483647, 2147483647},
        {"-2147483648", -2147483647 - 1, -2147483648.0},
        {"2147483648", 0, 2147483648.0},
        {"1e999999999999999999999", 0, 0},
        {"0x10", 0, 0},
        {"1 2", 0, 0},
        {"twelve", 0, 0},
        {"-", 0, 0},
        {"", 0, 0},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.text);
        EXPECT_EQ(parseInt(row.text), row.whole);
        EXPECT_EQ(parseDouble(row.text), row.real);
        EXPECT_EQ(parseFloat(row.text), float(row.real));
    }
    EXPECT_EQ(parseLong("-9,223,372,036,854,775,808"), std::numeric_limits<int64_t>::min());
    // One more than the largest value gives 0 instead of wrapping round.
    EXPECT_EQ(parseLong("9223372036854775808"), 0);
    // Fits a double but not a float, so it gives 0; infinity is returned only when it is spelled
    // out.
    EXPECT_EQ(parseFloat("1e39"), 0);
    EXPECT_EQ(parseFloat("-Infinity"), -std::numeric_limits<float>::infinity());
    EXPECT_TRUE(std::isnan(parseDouble("NaN")));
}

TEST(MathfExtensions, ReadsFlags) {
    for (const char* yes : {"YES", "True", "y", "1"}) EXPECT_TRUE(parseBool(yes)) << yes;
    // Unlike numbers, flags are not trimmed, so "yes " is false.
    for (const char* no : {"no", "0", "yes ", "", "on"}) EXPECT_FALSE(parseBool(no)) << no;
}

// Numbering goes on from 5, so the last member is 6.
ENUM(Weather, sunny, rainy = 5, stormy);

TEST(MathfExtensions, FindsMembersByNameAndByNumber) {
    EXPECT_EQ(parseEnum<Weather>("STORMY"), Weather::stormy);
    EXPECT_EQ(parseEnum<Weather>("5"), Weather::rainy);
    for (const char* unknown : {"storm", ""}) {
        EXPECT_THROW(parseEnum<Weather>(unknown), std::invalid_argument);
        EXPECT_EQ(tryParseEnum(unknown, Weather::rainy), Weather::rainy);
    }
}

TEST(MathfExtensions, MapsAtTheEdgesOfARange) {
    // In a range without width, a value on the edge gets the upper end and one below it gets the
    // lower.
    EXPECT_EQ(MapClamped(3, 3, 3, 10, 20), 20);
    EXPECT_EQ(MapClamped(2, 3, 3, 10, 20), 10);
    EXPECT_EQ(MapClamped(2.5f, 2, 3, 10, 20), 15);
    EXPECT_EQ(MapInt(5, 0, 10, 0, 100), 50);
    // A third of -10 is cut towards zero, giving -3.
    EXPECT_EQ(MapInt(1, 0, 3, 0, -10), -3);
    // Here a range without width gives the lower end, even for a value above it.
    EXPECT_EQ(MapInt(5, 4, 4, 7, 100), 7);
    // The product of 2,000,000,000 and 1000 does not fit in 32 bits, so the calculation needs a
    // wider type.
    EXPECT_EQ(MapInt(2'000'000'000, 0, 2'000'000'000, 0, 1000), 1000);
}

}  // namespace
}  // namespace game::MathfExtensions
