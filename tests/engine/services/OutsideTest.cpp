#include "engine/services/TestOutside.h"

#include <gtest/gtest.h>

#include "engine/data/DataFolder.h"

namespace engine {
namespace {

TEST(Outside, BelongsToOneGameAfterTheOther) {
    EXPECT_THROW(preferences(), std::logic_error);
    {
        const TestOutside outside;
        preferences().setInt("runs", 1);
        platformFacts().store = "google";
        EXPECT_EQ(&dataFolder(), &outside.dataFolder);
    }
    const TestOutside next;
    EXPECT_FALSE(preferences().has("runs"));
    EXPECT_EQ(platformFacts().store, "itchio");
}

TEST(Outside, StoppedClocksPassOnlyByHand) {
    const TestOutside outside;
    const auto now = deviceClock().now();
    const auto uptime = deviceClock().uptime();
    deviceClock().advance(std::chrono::seconds(5));
    deviceClock().changeTimeOfDay(deviceClock().now() + std::chrono::days(1));
    EXPECT_EQ(deviceClock().now() - now, std::chrono::days(1) + std::chrono::seconds(5));
    EXPECT_EQ(deviceClock().uptime() - uptime, std::chrono::seconds(5));
}

}  // namespace
}  // namespace engine
