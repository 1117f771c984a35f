/*
 * Checks how the game is paced against a display, using simulated time, so that no test really
 * waits. FrameClock::pace picks a rate from the target, the display and what the hardware can do,
 * and FrameClock::wait turns the moment a frame is ready into the moment the next may begin. The
 * first test feeds both into a model of a display with a queue; the second checks the choice of
 * pace by itself.
 */
#include "engine/draw/FrameClock.h"

#include <gtest/gtest.h>

#include <cmath>
#include <set>
#include <vector>

namespace engine {
namespace {

/// For how many refreshes the pictures of 20 seconds are seen. The display takes finished ones from a queue of two, and
/// the driver lets the game wait while that is full.
std::set<int> refreshesOfEach(double refreshRate, int target, int verticalSync) {
    FrameClock clock;
    // The pace is reckoned from a whole number while the display runs at, say, 59.94, so the clock
    // has to bear that small difference for 20 seconds.
    const double pace = FrameClock::pace(target, int(std::lround(refreshRate)), verticalSync, false, true);
    std::vector<double> shown{0, 0};  // in refreshes
    for (double now = 0; now < 20;) {
        now += shown.size() % 3 ? 0.001 : 0.003;  // some frames take longer to draw
        // A picture appears at the first refresh after it is done, but not before its predecessor
        // has had its verticalSync refreshes.
        shown.push_back(std::max(std::ceil(now * refreshRate), shown.back() + verticalSync));
        // The game goes on once the picture two places before this one is on the display, which is
        // what a full queue of two means.
        now = std::max(now, shown[shown.size() - 3] / refreshRate);
        const FrameClock::Moment ready{std::chrono::nanoseconds(std::llround(now * 1e9))};
        now = std::chrono::duration<double>(clock.wait(ready, pace).time_since_epoch()).count();
    }
    std::set<int> lasted;
    // The first entries are left out, as the queue is still filling then.
    for (std::size_t i = 20; i < shown.size(); ++i) lasted.insert(int(shown[i] - shown[i - 1]));
    return lasted;
}

TEST(FrameClock, EachPictureLastsEquallyLongOnEveryDisplay) {
    for (const double refreshRate : {50.0, 59.94, 60.32, 74.97, 90.0, 119.88, 143.86, 164.96, 239.76}) {
        SCOPED_TRACE(refreshRate);
        // Holding strictly to 60 at 143.86 refreshes would need 2.4 for each picture, a jumble of
        // twos and threes. A set with a single number shows that none differs.
        EXPECT_EQ(refreshesOfEach(refreshRate, 60, 1), std::set{1});
        EXPECT_EQ(refreshesOfEach(refreshRate, 60, 2), std::set{2});
    }
}

TEST(FrameClock, WhoeverCannotKeepThatPaceHasAnother) {
    const struct {
        const char* name;
        int target, refreshRate, verticalSync;
        bool processorDraws, displayWaits;
        double pace;
    } rows[] = {
        {"a weak card", 30, 144, 1, false, true, 30},
        {"no card", 60, 144, 1, true, false, 60},
        {"no card, and a slow display", 60, 50, 1, true, false, 50},
        {"without vertical sync", 60, 144, 0, false, false, 60},
        {"all that it can", 0, 144, 0, false, false, 0},
        {"a driver that cannot wait", 60, 144, 1, false, false, 144},
    };
    for (const auto& row : rows)
        EXPECT_EQ(FrameClock::pace(row.target, row.refreshRate, row.verticalSync, row.processorDraws, row.displayWaits),
                  row.pace)
            << row.name;
}

}  // namespace
}  // namespace engine
