/*
 * Checks how a tab-separated script line turns into a lowercased command, how its arguments read
 * as numbers, and how ${...} tokens take their text from settings and player strings.
 */
#include "config/Command.h"

#include <gmock/gmock.h>

#include "store/EconomyScene.h"

namespace game {
namespace {

using testing::ElementsAre;

TEST(Command, SplitsAtTabsAndLowersEverything) {
    const Command command("setEnv\t\tKey One\t Value ");
    EXPECT_THAT(command.argList, ElementsAre("setenv", "key one", " value "));
    EXPECT_EQ(command.joinedArgs(1), "key one\tvalue");
    // Runs of tabs separate like one, so a line of tabs alone has no words and is named NOP.
    EXPECT_EQ(Command("\t\t").commandName(), "NOP");
}

TEST(Command, TellsAMissingNumberFromABadOne) {
    const Command command("wait\tsoon\t1,000\t2.5");
    EXPECT_EQ(command.intForArg(1), 0);
    EXPECT_EQ(command.intForArg(2), 1000);
    // Index 4 is one past the last argument. A whole number reports that with kMissing, while the
    // float reading gives 0, as it would for a bad number.
    EXPECT_EQ(command.intForArg(4), Command::kMissing);
    EXPECT_EQ(command.floatForArg(3), 2.5f);
    EXPECT_EQ(command.floatForArg(4), 0);
    EXPECT_EQ(command[4], "");
}

using CommandWords = EconomyScene;

TEST_F(CommandWords, StandForSettingsAndWhatThePlayerHas) {
    EnvironmentController::addEnvironmentValueForKey("Ann", "pilot");
    EconomyController::setPlayerStringForKey("best friend", "Bob");
    const struct {
        const char *token, *text;
    } rows[] = {
        {"plain", "plain"},          {" hi ${pilot}, ${Best Friend}! ", "hi Ann, Bob!"},
        {"one${br}two", "one\ntwo"}, {"${nobody}", "cannot find value for nobody"},
        {"${open", "${open"},
    };
    for (const auto& row : rows) EXPECT_EQ(Command::lexToken(row.token), row.text);
}

}  // namespace
}  // namespace game
