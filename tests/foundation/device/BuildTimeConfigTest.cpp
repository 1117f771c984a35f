/*
 * Gives a config a made-up command line and reads flags from it as text, numbers and truth values,
 * each with a default to fall back on.
 */
#include "foundation/device/BuildTimeConfig.h"

#include <gmock/gmock.h>

#include "TestScene.h"

namespace game {
namespace {

TEST(BuildTimeConfig, ReadsTheValueOfAFlag) {
    TestScene scene;
    auto* config = scene.add<BuildTimeConfig>();
    // Words after a flag are joined by spaces up to the next flag, without their quotes. Of the
    // two "-a" the first counts, giving "1 2", yet both are among the eight flags.
    config->commandLineArgs = {"game", "-a",     "1",     "2",   "-b",  "-name", "\"Sky", "High\"", "-a",
                               "3",    "-count", "1,000", "-on", "YES", "-off",  "true",  "-bad",   "x"};
    const struct {
        const char *flag, *value;
    } rows[] = {
        {"-a", "1 2"}, {"-b", "none"}, {"-name", "Sky High"}, {"-A", "none"}, {"a", "none"}, {"-bad", "x"},
    };
    for (const auto& row : rows) EXPECT_EQ(config->argStringForFlag(row.flag, "none"), row.value) << row.flag;
    EXPECT_EQ(config->allFlags().size(), 8u);
    EXPECT_EQ(config->argIntForFlag("-count", 7), 1000);
    // A value that is no number gives the default, as a missing value does.
    EXPECT_EQ(config->argIntForFlag("-bad", 7), 7);
    EXPECT_EQ(config->argFloatForFlag("-b", 0.5f), 0.5f);
    EXPECT_TRUE(config->argBoolForFlag("-on", false));
    EXPECT_FALSE(config->argBoolForFlag("-off", true));
    EXPECT_TRUE(config->argBoolForFlag("-b", true));
    EXPECT_EQ(BuildTimeConfig::runTimeArgForFlag("-no-such-flag", "none"), "none");
}

}  // namespace
}  // namespace game
