/*
 * Checks the log levels and the time stamp by reading the messages that the test scene collects.
 * The level is set either directly or by adding a component that carries it.
 */
#include "foundation/debug/ZDebug.h"

#include <gmock/gmock.h>

#include "TestScene.h"
#include "foundation/debug/SetZDebug.h"

namespace game {
namespace {

TEST(ZDebug, EachLevelLetsItsOwnLinesThrough) {
    const struct {
        LogLevel level;
        std::vector<std::string> written;
    } rows[] = {
        {LogLevel::None, {}},
        {LogLevel::All, {"plain", "<color=#ff4747>red</color>", "<color=#FF8000>mixed</color>", "warning", "error"}},
        {LogLevel::WarningAndAbove, {"warning", "error"}},
        {LogLevel::ErrorOnly, {"error"}},
        {LogLevel(17), {}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(nameOf(row.level));
        // A new scene for each row, so that its log holds this row's messages only.
        TestScene scene;
        ZDebug::SetLogLevel(row.level);
        ZDebug::Log("plain");
        ZDebug::LogRed("red");
        ZDebug::LogColor({1.5f, 0.5f, -1, 0.2f}, "mixed");
        ZDebug::LogWarning("warning");
        ZDebug::LogError("error");
        EXPECT_EQ(scene.log, row.written);
        // Every level that lets something through also lets the error through, so the scene has to
        // be told to expect it.
        if (!row.written.empty()) scene.expectError("error");
    }
}

TEST(ZDebug, TellsTheTimeInFrontOfTheMessage) {
    TestScene scene;
    scene.add<SetZDebug>({{"buildTimeLogLevel", "All"}});
    ZDebug::SetLogFormat(LogFormat::Timestamped);
    // Moves the game's clock to 0.25, the time shown in brackets. In a colored message the time
    // stands inside the color tag.
    scene.frames(1, 0.25);
    ZDebug::Log("plain");
    ZDebug::LogRed("red");
    EXPECT_THAT(scene.log, testing::ElementsAre("[0.25] plain", "<color=#ff4747>[0.25] red</color>"));

    // Without a level of its own, the added component silences even errors.
    scene.add<SetZDebug>();
    ZDebug::LogError("silenced");
    EXPECT_EQ(scene.log.size(), 2u);
}

}  // namespace
}  // namespace game
