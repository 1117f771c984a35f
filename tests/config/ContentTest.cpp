/*
 * Runs the configuration from the content folder through loading, the bootstrap script and the
 * loot scripts, and fails for any line that was logged as a failed command.
 */
#include <gtest/gtest.h>

#include "TestScene.h"
#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "config/SharedCommands.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/DifficultyController.h"
#include "store/EconomyController.h"

namespace game {
namespace {

TEST(Content, TheConfigurationRunsWithoutAFailedLine) {
    TestScene scene;
    Assets::current().readFolder("content");
    instantiate("Configuration")->send("bootstrap");
    scene.add<EconomyController>();  // keeps how new the bosses are
    scene.add<DifficultyController>();
    EXPECT_EQ(ConfigurationController::majorVersion(), "1.0");

    // Failed lines are found through the log, so the level is raised before the scripts run.
    ZDebug::SetLogLevel(LogLevel::All);
    ConfigurationController::instance()->loadConfiguration();
    SharedCommands::registerSharedCommands();
    CommandDispatch::run("bootstrap");
    CommandDispatch::run("loadLootConfigs");
    CommandDispatch::run("debugStatus");
    ZDebug::SetLogLevel(LogLevel::None);
    for (const std::string& line : scene.log) EXPECT_EQ(line.find("Command Failed"), line.npos) << line;

    // The table's name is itself a setting, so this also catches scripts that name a table without
    // filling it.
    const std::string drops = EnvironmentController::stringForKey("powerup drop loot table");
    EXPECT_TRUE(LootDropTableController::instance().tableExists(drops)) << drops;
}

}  // namespace
}  // namespace game
