/*
 * Checks that local times survive parsing and writing, that malformed text is refused, and that
 * the conversion from system time follows the zone in TZ.
 */
#include "store/TimeText.h"

#include <gtest/gtest.h>

#include <cstdlib>

namespace game {
namespace {

TEST(TimeText, ReadsBackWhatItWrites) {
    // A leap day, a time before 1970, and the first second that a signed 32-bit count from 1970
    // cannot hold in UTC.
    for (const char* text : {"2024-02-29 23:59:59", "1969-12-31 00:00:01", "2038-01-19 03:14:08"}) {
        ASSERT_TRUE(parseLocalTime(text)) << text;
        EXPECT_EQ(timeText(*parseLocalTime(text)), text);
    }
    EXPECT_EQ(timeText(parseLocalTime("2019-03-05").value()), "2019-03-05 00:00:00");
}

TEST(TimeText, RefusesWhatIsNoTime) {
    for (const char* text : {"", "0", "2023-02-29 00:00:00", "2024-13-01 00:00:00", "2024-01-01 24:00:00",
                             "2024-01-01 10:60:00", "2024-01-01 10:00", "2024-01-01 10:00:00 PM", "1/2/2024 10:00:00"})
        EXPECT_FALSE(parseLocalTime(text)) << text;
}

TEST(TimeText, GoesByThePlayersZone) {
    const char* const before = std::getenv("TZ");
    // Copied, because the setenv below may invalidate the pointer from getenv.
    const std::string zone = before ? before : "";
    ::setenv("TZ", "XYZ-5:30", 1);
    ::tzset();
    // POSIX zones count westwards, so XYZ-5:30 is 5:30 ahead of UTC.
    const std::string text = timeText(toLocalTime(std::chrono::system_clock::from_time_t(0)));
    before ? ::setenv("TZ", zone.c_str(), 1) : ::unsetenv("TZ");
    ::tzset();
    EXPECT_EQ(text, "1970-01-01 05:30:00");
}

}  // namespace
}  // namespace game
