/*
 * Checks that a date set on a running clock, here a leap day, reads as noon of that day, with a
 * minute's leeway.
 */
#include "engine/data/DeviceClock.h"

#include <gtest/gtest.h>

namespace engine {

TEST(DeviceClock, KeepsTheDayThatWasSetAlsoWhereItRuns) {
    DeviceClock clock;
    clock.start();
    clock.setDate("2028-02-29");
    const DeviceClock::Time noon = std::chrono::sys_days(std::chrono::year(2028) / 2 / 29) + std::chrono::hours(12);
    EXPECT_GE(clock.now(), noon);
    EXPECT_LT(clock.now(), noon + std::chrono::minutes(1));
}

}  // namespace engine
