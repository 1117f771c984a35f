/*
 * Decodes JSON texts and encodes them again, so that one comparison covers both directions, then
 * tries deep nesting and lookups. Failure is told through the success flag and an empty value, not
 * through an exception.
 */
#include "foundation/collections/VJJSONParser.h"

#include <gtest/gtest.h>

#include <cmath>

namespace game {
namespace {

TEST(VJJSONParser, ReadsTheFirstValueAndWritesItBack) {
    // A row without a text to come back must be refused. When a key is repeated, the later value
    // wins but keeps the first one's place, so "b" is 1 and still stands before "a". Reading stops
    // after the first value, which is why "1 and more" gives 1.
    const struct {
        const char* text;
        std::optional<std::string> back;
    } rows[] = {
        {" null", "null"},
        {"[ true , false,\n1.50, -2e3, \"a\" ]", "[true,false,1.5,-2000,\"a\"]"},
        {"{\"b\": {}, \"a\": [], \"b\": 1}", "{\"b\":1,\"a\":[]}"},
        {R"("\"\\\/\b\t\u00e9\ud83d\ude00é")", "\"\\\"\\\\/\\u0008\\u0009é😀é\""},
        {"1 and more", "1"},
        {"", {}},
        {"[1,]", {}},
        {"[1", {}},
        {"{\"a\" 1}", {}},
        {"{a: 1}", {}},
        {"\"open", {}},
        {"\"\\u12\"", {}},
        {"\"\\x\"", {}},
        {"nan", {}},
        {"-", {}},
        {"1e999", {}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.text);
        bool success = false;
        const JsonValue value = VJJSONParser::JsonDecode(row.text, success);
        EXPECT_EQ(success, row.back.has_value());
        if (row.back) {
            EXPECT_EQ(VJJSONParser::JsonEncode(value), row.back);
        } else {
            EXPECT_TRUE(value.empty());
        }
    }
}

TEST(VJJSONParser, SurvivesEndlessNesting) {
    bool success = true;
    // A million open brackets must be refused without using up the stack, while a hundred levels
    // are still read.
    VJJSONParser::JsonDecode(std::string(1'000'000, '['), success);
    EXPECT_FALSE(success);
    VJJSONParser::JsonDecode(std::string(100, '[') + std::string(100, ']'), success);
    EXPECT_TRUE(success);
    // No text at all counts as success, unlike the empty text above.
    VJJSONParser::JsonDecode(std::nullopt, success);
    EXPECT_TRUE(success);
}

TEST(VJJSONParser, LooksUpEntries) {
    bool success = false;
    const JsonValue value = VJJSONParser::JsonDecode(R"({"pilot": {"name": "Ace", "level": 3}})", success);
    ASSERT_NE(value["pilot"]["name"].as<std::string>(), nullptr);
    EXPECT_EQ(*value["pilot"]["level"].as<double>(), 3);
    // A missing key gives an empty value that can itself be looked into, so chains need no checks
    // in between.
    EXPECT_TRUE(value["nobody"]["name"].empty());
    // JSON has no form for NaN, and one such entry makes the whole encoding fail.
    EXPECT_EQ(VJJSONParser::JsonEncode(JsonValue::List{1, std::nan("")}), std::nullopt);
}

}  // namespace
}  // namespace game
