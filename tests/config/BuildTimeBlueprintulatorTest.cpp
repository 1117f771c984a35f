/*
 * Checks how settings from the build's argument list and from outside the program come together,
 * and what of them gets into the log. Each test boots a config object with a list of words and
 * then reads the result through the static `EnvironmentController`.
 */
#include "config/BuildTimeBlueprintulator.h"

#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "engine/services/Outside.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

struct BuildTimeBlueprintulatorTest : testing::Test {
    void boot(const std::string& words) {
        // The config must exist first, because the second component gets a pointer to it before
        // "bootstrap" is sent.
        auto* config = scene.add<BuildTimeConfig>({{"commandLineArgs", words}});
        scene.add<BuildTimeBlueprintulator>({{"buildTimeConfigBlueprint", config}})->object().send("bootstrap");
    }
    // The level is static and would otherwise carry over into later tests.
    ~BuildTimeBlueprintulatorTest() override { ZDebug::SetLogLevel(LogLevel::None); }
    static std::string setting(std::string_view key) { return EnvironmentController::stringForKey(key); }

    TestScene scene;
};

TEST_F(BuildTimeBlueprintulatorTest, ARunOverrulesTheBuildAndTheBuildTheDevice) {
    // `-empty` is followed by another key, which must not be swallowed as its value.
    boot("-bundleVersion, 1.2.3, -empty, -disableAds, YES, -disableAds, no");
    EXPECT_EQ(setting("bundleversion"), "1.2.3");
    EXPECT_EQ(setting("disableads"), "YES") << "the first one counts";
    EXPECT_EQ(setting("marketplaceforlinking"), "itchio");

    Outside::current().set("bundleVersion", "2.0.0");
    boot("-bundleVersion, 1.2.3, -marketplaceForLinking, steam");
    EXPECT_EQ(setting("bundleVersion"), "2.0.0");
    EXPECT_TRUE(EnvironmentController::marketplace() == EnvironmentMarketplace::steam);
}

TEST_F(BuildTimeBlueprintulatorTest, EveryWordForYesMakesTheLogTalk) {
    for (const char* word : {"yes", "true", "1"}) {
        // Silent again for each word, or the level from the round before would let the line
        // through.
        ZDebug::SetLogLevel(LogLevel::None);
        Outside::current().set("verboseLogging", word);
        boot("-bundleVersion, 1.2.3");
        ZDebug::Log("after ", word);
        EXPECT_TRUE(scene.logged(std::string("after ") + word)) << word;
    }
}

TEST_F(BuildTimeBlueprintulatorTest, NoSecretReachesTheLog) {
    // Every value to be hidden contains "hush", so one search covers them all. The credentials
    // consist of two words, which are joined with a space.
    boot(
        "-verboseLogging, YES, -AppsFlyerKey, hush1, -vorlan_analytics_public_credentials, Basic, hush2, "
        "-certBase64, hush3, -certPassword, hush4, -APP_REGION, hush5, -targetPlatform, linux");
    EXPECT_FALSE(scene.logged("hush"));
    EXPECT_TRUE(scene.logged("Arg: linux key: targetPlatform"));
    EXPECT_EQ(setting("vorlan_analytics_public_credentials"), "Basic hush2");
}

}  // namespace
}  // namespace game
