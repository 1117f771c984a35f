/*
 * Checks that facts about the platform can be set by name from text, and that those read from the
 * present device are plausible.
 */
#include "engine/data/PlatformFacts.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/core/World.h"

namespace engine {
namespace {

TEST(PlatformFacts, ARunSetsThemByName) {
    World world;
    PlatformFacts facts;
    EXPECT_TRUE(facts.set("platform", "android"));
    EXPECT_TRUE(facts.set("dpi", "320.5"));
    EXPECT_TRUE(facts.set("television", "yes"));
    EXPECT_TRUE(facts.set("deviceModel", "Amazon AFTM"));
    // An unknown name is answered with false; a known name with a value that does not fit throws,
    // as below.
    EXPECT_FALSE(facts.set("playerwallet", "100"));
    EXPECT_EQ(facts.platform, Platform::android);
    EXPECT_EQ(facts.dpi, 320.5f);
    EXPECT_TRUE(facts.television);
    EXPECT_EQ(facts.deviceModel, "Amazon AFTM");
    EXPECT_THROW(facts.set("memory", "12.5"), std::invalid_argument);
    EXPECT_THROW(facts.set("network", "wifi"), std::runtime_error);
}

TEST(PlatformFacts, ThisDeviceIsDescribed) {
    const PlatformFacts facts = PlatformFacts::ofThisDevice();
    // Devices differ, so only lower bounds and non-empty texts can be asked for.
    EXPECT_GT(facts.memory, 64);
    EXPECT_GE(facts.processorCount, 1);
    EXPECT_NE(facts.operatingSystem, "");
    EXPECT_NE(facts.language, "");
}

}  // namespace
}  // namespace engine
