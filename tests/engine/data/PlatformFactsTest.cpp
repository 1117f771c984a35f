#include "engine/data/PlatformFacts.h"

#include <gtest/gtest.h>

#include <stdexcept>

namespace engine {
namespace {

TEST(PlatformFacts, ARunSetsThemByName) {
    PlatformFacts facts;
    EXPECT_TRUE(facts.set("platform", "android"));
    EXPECT_TRUE(facts.set("dpi", "320.5"));
    EXPECT_TRUE(facts.set("television", "yes"));
    EXPECT_TRUE(facts.set("deviceModel", "Amazon AFTM"));
    EXPECT_FALSE(facts.set("playerwallet", "100"));
    EXPECT_EQ(facts.platform, Platform::android);
    EXPECT_EQ(facts.dpi, 320.5f);
    EXPECT_TRUE(facts.television);
    EXPECT_EQ(facts.deviceModel, "Amazon AFTM");
}

TEST(PlatformFacts, SaysWhatAFactTakes) {
    const struct {
        const char *name, *value, *message;
    } rows[] = {
        {"memory", "12.5", "memory takes a whole number, not \"12.5\""},
        {"charging", "maybe", "charging takes yes or no, not \"maybe\""},
        {"network", "wifi", "network takes one of none mobile local, not \"wifi\""},
    };
    for (const auto& row : rows) {
        PlatformFacts facts;
        try {
            facts.set(row.name, row.value);
            ADD_FAILURE() << row.message;
        } catch (const std::invalid_argument& error) { EXPECT_STREQ(error.what(), row.message); }
    }
}

TEST(PlatformFacts, ThisDeviceIsDescribed) {
    const PlatformFacts facts = PlatformFacts::ofThisDevice("/");
    EXPECT_GT(facts.memory, 64);
    EXPECT_GE(facts.processorCount, 1);
    EXPECT_NE(facts.operatingSystem, "");
    EXPECT_NE(facts.language, "");
}

}  // namespace
}  // namespace engine
