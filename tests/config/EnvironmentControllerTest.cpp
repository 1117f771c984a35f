/*
 * Writes settings as text and checks what the typed readers make of them: numbers, lists, stores,
 * system versions and colours. Keys ignore case, text that does not fit falls back to a default,
 * and an inner scope can cover a value until it is popped.
 */
#include "config/EnvironmentController.h"

#include <gmock/gmock.h>

#include "TestScene.h"
#include "engine/data/PlatformFacts.h"

namespace game {
namespace {

using testing::ElementsAre;

struct EnvironmentControllerTest : testing::Test {
    // Key first, the reverse of the call it wraps, so that the tests read as assignments.
    static void set(std::string_view key, std::string_view value) {
        EnvironmentController::addEnvironmentValueForKey(value, key);
    }
    TestScene scene;
};

TEST_F(EnvironmentControllerTest, ReadsASettingAsWhatIsAskedFor) {
    set("Speed", "2.5");
    EXPECT_EQ(EnvironmentController::floatForKey("speed"), 2.5f);
    // The fraction is not cut down to 2; it counts as no whole number and gives 0.
    EXPECT_EQ(EnvironmentController::intForKey("SPEED"), 0);
    EXPECT_FALSE(EnvironmentController::boolForKey("speed"));
    set("sPEED", "1");
    EXPECT_EQ(EnvironmentController::floatForKey("speed"), 1);
    EXPECT_TRUE(EnvironmentController::boolForKey("speed"));
    EXPECT_EQ(EnvironmentController::stringForKey("unset"), "");
}

TEST_F(EnvironmentControllerTest, ListsHoldFromTheirFirstReading) {
    EXPECT_TRUE(EnvironmentController::stringListForKey("flow").empty());
    set("flow", "a| b||c");
    // The empty reading above was not kept, but this one is, so the later change to other does not
    // reach the list. Parts are trimmed, and an empty part keeps its place.
    EXPECT_THAT(EnvironmentController::stringListForKey("Flow"), ElementsAre("a", "b", "", "c"));
    set("flow", "other");
    EXPECT_THAT(EnvironmentController::stringListForKey("flow"), ElementsAre("a", "b", "", "c"));
    set("sizes", "3|x|-1");
    EXPECT_THAT(EnvironmentController::intListForKey("sizes"), ElementsAre(3, 0, -1));
}

TEST_F(EnvironmentControllerTest, AnInnerScopeHidesTheGlobalOne) {
    set("key", "outer");
    EnvironmentController::push();
    EnvironmentController::addEnvironmentValueForKey("inner", "key", false);
    EXPECT_EQ(EnvironmentController::stringForKey("key"), "inner");
    EnvironmentController::pop();
    // One pop more than there were pushes must leave the global scope standing.
    EnvironmentController::pop();
    EXPECT_EQ(EnvironmentController::stringForKey("key"), "outer");
}

TEST_F(EnvironmentControllerTest, KnowsTheStoreOfTheBuild) {
    const struct {
        const char* text;
        EnvironmentMarketplace store;
        bool isDesktop;
    } rows[] = {
        {"", EnvironmentMarketplace::unknown, false},           {"Steam", EnvironmentMarketplace::steam, true},
        {"itchio", EnvironmentMarketplace::itchio, true},       {"google", EnvironmentMarketplace::googlePlay, false},
        {"googleplay", EnvironmentMarketplace::unknown, false},
    };
    // The setting's word for Google Play is google, so googleplay counts as unknown.
    for (const auto& row : rows) {
        set("marketplaceForLinking", row.text);
        EXPECT_EQ(EnvironmentController::marketplace(), row.store) << row.text;
        EXPECT_EQ(EnvironmentController::isPCversion(), row.isDesktop) << row.text;
    }
}

TEST_F(EnvironmentControllerTest, ReadsTheVersionOfTheSystem) {
    // The facts are shared and outlive the test, so the old system name is put back at the end.
    const std::string before = platformFacts().operatingSystem;
    const struct {
        const char* system;
        float major, minor;
    } rows[] = {{"iPhone OS 12.4.1", 12, 4}, {"iOS 13", 13, -1}, {"Linux", 0, -1}, {"", -1, -1}};
    // Without a minor number the answer is -1. A name without digits gives major 0, an empty one
    // -1.
    for (const auto& row : rows) {
        platformFacts().operatingSystem = row.system;
        EXPECT_EQ(EnvironmentController::iOSMajorVersion(), row.major) << row.system;
        EXPECT_EQ(EnvironmentController::iOSMinorVersion(), row.minor) << row.system;
    }
    platformFacts().operatingSystem = before;
}

TEST_F(EnvironmentControllerTest, ReadsColours) {
    set("color name hull", "0.5,0.25,0");
    const struct {
        const char* text;
        Color color;
    } rows[] = {
        {"red", {1, 0, 0, 1}},
        {"Red", Color::white},
        {"#FF8000", {1, 128 / 255.0f, 0, 1}},
        {"#ff80", Color::white},
        {"#ff80xx", Color::white},
        {"1,0.5,0", {1, 0.5f, 0, 1}},
        {"1,0.5,0,0.25", {1, 0.5f, 0, 0.25f}},
        {"1,0.5", Color::white},
        {"hull", {0.5f, 0.25f, 0, 1}},
        {"", Color::white},
    };
    // The name hull is looked up under "color name hull". Three parts get an alpha of 1, while two
    // parts, a short hex code or bad digits fall back to white. Hex 80 is 128, hence 128 / 255.
    for (const auto& row : rows) EXPECT_EQ(EnvironmentController::colorWithString(row.text), row.color) << row.text;
    EXPECT_EQ(EnvironmentController::stringWithColor({1, 0.5f, 0, 0.25f}), "1,0.5,0,0.25");
}

}  // namespace
}  // namespace game
