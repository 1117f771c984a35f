/*
 * Checks which messages get through at each log level, and on which channel, by listening to the
 * engine's log. The fixture puts its own listener in place for the length of a test and then gives
 * the place back to the one before.
 */
#include "foundation/ZDebug.h"

#include <gtest/gtest.h>

#include <vector>

#include "engine/core/Log.h"

namespace game {
namespace {

using engine::log::Channel;

class ZDebugTest : public testing::Test {
protected:
    // Must be declared before the listener below, whose callback writes into it.
    std::vector<std::pair<Channel, std::string>> lines;
    engine::log::Listener before = engine::log::listen([this](Channel channel, const std::string& text) {
        lines.emplace_back(channel, text);
    });

    // The listener holds a pointer to this fixture, so it has to be replaced before the fixture is
    // gone.
    ~ZDebugTest() override {
        ZDebug::SetLogLevel(LogLevel::None);
        engine::log::listen(before);
    }
};

TEST_F(ZDebugTest, EachLevelLetsItsOwnLinesThrough) {
    const struct { LogLevel level; std::vector<std::pair<Channel, std::string>> written; } rows[] = {
        {LogLevel::None, {}},
        {LogLevel::All,
         {{Channel::information, "plain"},
          {Channel::information, "<color=#ff4747>red</color>"},
          {Channel::information, "<color=#FF8000>mixed</color>"},
          {Channel::warning, "warning"},
          {Channel::error, "error"}}},
        {LogLevel::WarningAndAbove, {{Channel::warning, "warning"}, {Channel::error, "error"}}},
        {LogLevel::ErrorOnly, {{Channel::error, "error"}}},
        {LogLevel(17), {}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(int(row.level));
        lines.clear();
        ZDebug::SetLogLevel(row.level);
        ZDebug::Log("plain");
        ZDebug::LogRed("red");
        // Components are clamped and rounded: 1.5 becomes FF, 0.5 becomes 80 and -1 becomes 00.
        // Alpha does not appear in the tag.
        ZDebug::LogColor({1.5f, 0.5f, -1, 0.2f}, "mixed");
        ZDebug::LogWarning("warning");
        ZDebug::LogError("error");
        EXPECT_EQ(lines, row.written);
    }
}

}  // namespace
}  // namespace game
