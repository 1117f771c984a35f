/*
 * Encodes and decodes short texts, with each length of padding and both special characters, and
 * checks that malformed ones are refused.
 */
#include "engine/core/Base64.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Base64, GoesThereAndBack) {
    const struct {
        std::string bytes, text;
    } rows[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"foobar", "Zm9vYmFy"}, {"\xFB\xFF\xFE", "+//+"},
    };
    for (const auto& row : rows) {
        EXPECT_EQ(toBase64(row.bytes), row.text);
        EXPECT_EQ(fromBase64(row.text), row.bytes);
    }
    // Spaces and line breaks are skipped.
    EXPECT_EQ(fromBase64(" Zm9v\r\nYmFy\n"), "foobar");
}

TEST(Base64, RefusesWhatIsNotWhole) {
    // "Zh==" has the right shape, but its unused low bits are not zero.
    for (const char* text : {"Zg=", "Zg", "Zg==Zg==", "Zm9v*", "Z===", "====", "Zh==", "Zm-_"})
        EXPECT_FALSE(fromBase64(text)) << text;
}

}  // namespace
}  // namespace engine
