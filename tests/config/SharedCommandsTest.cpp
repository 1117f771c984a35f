/*
 * Runs script lines through the dispatcher and looks at what they leave behind: settings, log
 * lines, posted notifications and the text gathered by note, a command registered by the fixture.
 * Lines can run other lines through if, run and addCommand, so their order is checked as well. A
 * line that fails must not stop the one after it.
 */
#include "config/SharedCommands.h"

#include <gmock/gmock.h>

#include "TestScene.h"
#include "config/BuildTimeBlueprintulator.h"
#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "engine/services/Outside.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

struct SharedCommandsTest : testing::Test {
    SharedCommandsTest() {
        // Failed lines and warnings are checked through the scene's log, so the level stays raised
        // until the destructor lowers it.
        ZDebug::SetLogLevel(LogLevel::All);
        SharedCommands::registerSharedCommands();
        // Puts a semicolon behind its arguments, so the text in notes shows which lines ran and in
        // what order.
        CommandDispatch::dispatcher().registerFunction("note",
                                                       [this](Command& line) { notes += line.joinedArgs(1) + ";"; });
    }
    ~SharedCommandsTest() override { ZDebug::SetLogLevel(LogLevel::None); }

    void scripts(std::string_view text) {
        auto& file = Assets::current().make<TextAsset>("configuration");
        file.text = text;
        scene.add<ConfigurationController>({{"localConfigFile", &file}})->loadConfiguration();
    }
    static std::string setting(std::string_view key) { return EnvironmentController::stringForKey(key); }

    TestScene scene;
    std::string notes;
};

TEST_F(SharedCommandsTest, AScriptRunsToItsEndBeforeTheNextLine) {
    scripts(
        "::outer\nnote\t1\naddCommand\tnote\tlast\nrun\tInner\t5\tabc\nnote\t2\n"
        "::inner\nnote\tin\nif\targv0 = 5\tnote\tfive\n");
    // The lines of inner run in place, before note 2, while addCommand puts its line behind the
    // rest of outer. The words after the script's name arrive as argv0 and argv1, and argv1 is
    // still set when the script is over.
    CommandDispatch::run("outer");
    EXPECT_EQ(notes, "1;in;five;2;last;");
    EXPECT_EQ(setting("argv1"), "abc");

    CommandDispatch::run("Nowhere");
    EXPECT_TRUE(scene.logged("[COMMAND] cannot find script: nowhere"));
    EXPECT_TRUE(scene.logged("Command Failed: cannot find script: nowhere"));
}

TEST_F(SharedCommandsTest, IfRunsOneOfTwoLines) {
    const struct {
        const char *line, *notes;
    } rows[] = {
        {"if\tyes\tthen\tnote\ta\telse\tnote\tb", "a;"},
        {"if\tno\tthen\tnote\ta\telse\tnote\tb\tc", "b\tc;"},
        {"if\t2 > 3\tnote\ta", ""},
        {"if\tunset = 0\tnote\ta", "a;"},
        {"if\tdebt\tnote\ta", ""},
    };
    // A condition of -4 counts as false, although it is not 0. In the rows, an unset name compares
    // as 0 and the word then may be left out.
    CommandDispatch::execute("setEnv\tdebt\t-4");
    for (const auto& row : rows) {
        notes.clear();
        CommandDispatch::execute(row.line);
        EXPECT_EQ(notes, row.notes) << row.line;
    }
}

TEST_F(SharedCommandsTest, WritesSettings) {
    const struct {
        const char *line, *key, *value;
    } rows[] = {
        {"setEnv\tPilot\tAnn", "pilot", "ann"},
        {"setconfigStringArray\tflow\ta|b", "flow", "a|b"},
        {"setHealth\tufo\t12", "enemy health ufo", "12"},
        {"setsound\tengine\thum", "sound key engine", "hum"},
        {"evaluate\t2 + 3\tsum", "sum", "5"},
        {"tallCharacter\tann\t3\t4", "ann fitout offset", "4"},
        {"secretCharacter\tbob", "bob is secret", "yes"},
        {"setExternalURL\turl\tdefault\ton ios\ton google\ton amazon", "url", "default"},
        {"setEnv\tmarketplaceForLinking\tamazon", "marketplaceForLinking", "amazon"},
        {"setExternalURL\turl\tdefault\ton ios\ton google\ton amazon", "url", "on amazon"},
        {"setEnv\turl", "url", ""},
    };
    // The rows build on one another: url is default until marketplaceForLinking becomes amazon,
    // and setEnv without a value empties it at the end. Values are lowered like the rest of the
    // line, so Ann is stored as ann.
    for (const auto& row : rows) {
        CommandDispatch::execute(row.line);
        EXPECT_EQ(setting(row.key), row.value) << row.line;
    }
}

TEST_F(SharedCommandsTest, WhatTheStartWasGivenOutlivesTheScripts) {
    Outside::current().set("Free Coffee", "yes");
    // The outside value must be set before this bootstrap, which takes it over and keeps scripts
    // from changing it. Free tea was not given, so a script may set it.
    scene.add<BuildTimeBlueprintulator>({{"buildTimeConfigBlueprint", scene.add<BuildTimeConfig>()}})->bootstrap();
    CommandDispatch::execute("setconfig\tfree coffee\tno");
    CommandDispatch::execute("setconfig\tfree tea\tno");
    EXPECT_EQ(setting("free coffee"), "yes");
    EXPECT_EQ(setting("free tea"), "no");
}

TEST_F(SharedCommandsTest, AWordWithoutEffectSaysSo) {
    for (const char* line : {"sethealth\tufo\t12", "tallCharacter\tann\t3\t4"}) {
        CommandDispatch::execute(line);
        EXPECT_TRUE(scene.logged(std::string(": ") + line)) << line;
    }
    // Clearing drops the reports of the two lines above, which would otherwise be found by the
    // check that setvolume causes none.
    scene.log.clear();
    CommandDispatch::execute("setvolume\tengine\t2");
    EXPECT_FALSE(scene.logged("nothing reads"));
}

TEST_F(SharedCommandsTest, ALineWithoutWhatItNeedsFailsAlone) {
    for (const char* line :
         {"run", "if\tyes", "evaluate\t1", "setEnv", "addCommand", "tallCharacter", "postNotification", "roll\t2d6",
          "randomRange\t1\t2", "lootEntry\ttable\tkey", "lootDrop\ttable"}) {
        scene.log.clear();
        // The second line shows that a failure ends just its own line, and exchange then empties
        // notes for the next row.
        CommandDispatch::execute(std::vector<std::string>{line, "note\tnext"});
        EXPECT_TRUE(scene.logged("Command Failed: syntax error")) << line;
        EXPECT_TRUE(scene.logged(std::string(":: ") + line)) << line;
        EXPECT_EQ(std::exchange(notes, ""), "next;") << line;
    }
}

TEST_F(SharedCommandsTest, AWordWhoseOwnerIsNotInTheSceneFailsAlone) {
    const struct {
        const char *word, *owner;
    } rows[] = {{"dailymission", "DailyMissionController"},
                {"loadDifficulty", "DifficultyController"},
                {"adjustWeightingPilots", "SpecialCharacterController"}};
    for (const auto& [word, owner] : rows) {
        CommandDispatch::execute(std::vector<std::string>{word, "note\tnext"});
        // The bare scene has none of these controllers. Looking one up logs an error that names
        // it, which is expected here, and the command then fails as a line of its own.
        scene.expectError(owner);
        EXPECT_TRUE(scene.logged(std::string("Command Failed: the scene has nobody for it :: ") + word));
        EXPECT_EQ(std::exchange(notes, ""), "next;") << word;
    }
}

TEST_F(SharedCommandsTest, PostsNotifications) {
    std::vector<std::string> heard;
    NotificationServer::instance().addObserver(nullptr, "GateDidOpen",
                                               [&](const Value& what) { heard.push_back(what.toText()); });
    // The command lowers its words, so an observer of GateDidOpen is reached only because names
    // match without regard to case. Left arrives as left, and a missing word as an empty text.
    CommandDispatch::execute("postNotification\tGATEDIDOPEN\tLeft");
    CommandDispatch::execute("postNotification\tgateDidOpen");
    EXPECT_THAT(heard, testing::ElementsAre("left", ""));
}

TEST_F(SharedCommandsTest, RollsDice) {
    const struct {
        const char* dice;
        int least, most;
    } rows[] = {
        {"2D6 + 3", 5, 15}, {"1d4-2", -1, 2}, {"d6", 0, 0}, {"3d0", 3, 3}, {"7", 0, 0}, {"+7", 7, 7},
    };
    // Two dice of six plus 3 span 2 + 3 to 12 + 3. Without a count before the d nothing is rolled,
    // dice with 0 sides give 1 each, and a bare 7 is 0 unless a sign makes it a bonus.
    for (const auto& row : rows)
        for (int i = 0; i < 40; ++i) {
            CommandDispatch::execute(std::string("roll\t") + row.dice + "\tdmg");
            const int sum = EnvironmentController::intForKey("dmg");
            EXPECT_TRUE(sum >= row.least && sum <= row.most) << row.dice << ": " << sum;
        }
    CommandDispatch::execute("roll\t2d6+3\tdmg");
    // The single dice are stored under numbered names beside the sum, which also holds the 3.
    EXPECT_EQ(EnvironmentController::intForKey("dmg_0") + EnvironmentController::intForKey("dmg_1") + 3,
              EnvironmentController::intForKey("dmg"));

    // Such a count has to be refused before rolling, or the command would work through two
    // thousand million dice.
    CommandDispatch::execute("roll\t2000000000d6\tdmg");
    EXPECT_TRUE(scene.logged("too many dice"));

    // Equal ends leave one possible result, so the stored text can be compared exactly.
    CommandDispatch::execute("randomRange\t2.5\t2.5\tx");
    EXPECT_EQ(setting("x"), "2.5");
}

}  // namespace
}  // namespace game
