/*
 * Checks the order in which queued command lines run and what happens when one fails. The fixture
 * registers two commands with the shared dispatcher: one notes its first argument, the other halts
 * processing. The tests feed in lines whose words are split by tabs, then compare the notes or
 * search the log.
 */
#include "config/CommandDispatch.h"

#include <gmock/gmock.h>

#include "TestScene.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

using testing::ElementsAre;
using Lines = std::vector<std::string>;

struct CommandDispatchTest : testing::Test {
    CommandDispatchTest() {
        ZDebug::SetLogLevel(LogLevel::All);
        // Registered with a capital but called as "note" and "NOTE" below: case does not count.
        dispatcher.registerFunction("Note", [this](Command& command) { notes.push_back(command[1]); });
        dispatcher.registerFunction("stop", [this](Command&) { dispatcher.stopProcessing(); });
    }
    ~CommandDispatchTest() override { ZDebug::SetLogLevel(LogLevel::None); }

    TestScene scene;
    CommandDispatch& dispatcher = CommandDispatch::dispatcher();
    Lines notes;
};

TEST_F(CommandDispatchTest, ABadLineNamesItselfAndStopsNothing) {
    dispatcher.registerFunction("refuse", [](Command& command) { command.setError("syntax error"); });
    dispatcher.registerFunction("break", [](Command&) { throw std::runtime_error("no such pilot"); });
    // An unknown name, a reported error, an empty line and an exception all come before the last
    // line, which must still run.
    CommandDispatch::splitAndExecute("Fly\tAway\nrefuse\tThis\n\nbreak\tThat\nNOTE\tend");
    EXPECT_THAT(notes, ElementsAre("end"));
    EXPECT_TRUE(scene.logged("Unknown Command: Fly\tAway"));
    EXPECT_TRUE(scene.logged("Command Failed: syntax error :: refuse\tThis"));
    EXPECT_TRUE(scene.logged("Command Failed: no such pilot :: break\tThat"));
}

TEST_F(CommandDispatchTest, LinesThatALineStartsRunBeforeTheNext) {
    dispatcher.registerFunction("nest", [this](Command& command) {
        // The pushed queue takes 1, 2 and a, and is emptied before "note b" gets its turn. "last"
        // pushes none, so its line goes behind everything already waiting in the outer queue.
        dispatcher.pushCommandQueue();
        dispatcher.addCommands({"note\t1", "note\t2"});
        dispatcher.addCommand("note\t" + command[1]);
    });
    dispatcher.registerFunction("last", [this](Command&) { dispatcher.addCommand("note\tlast"); });
    CommandDispatch::execute(Lines{"last", "nest\ta", "note\tb"});
    EXPECT_THAT(notes, ElementsAre("1", "2", "a", "b", "last"));
}

TEST_F(CommandDispatchTest, ALineKeepsItsWordsWhileItRunsOthers) {
    dispatcher.registerFunction("around", [this](Command& command) {
        // This test registers no "refuse". The inner line must neither replace the words of the
        // outer one nor mark it as failed.
        CommandDispatch::execute("refuse");
        notes.push_back(command[1]);
    });
    CommandDispatch::execute("around\tmine");
    EXPECT_THAT(notes, ElementsAre("mine"));
    EXPECT_FALSE(scene.logged("Command Failed"));
}

TEST_F(CommandDispatchTest, WhileStoppedEachStartRunsOneLine) {
    CommandDispatch::execute(Lines{"stop", "note\trest"});
    CommandDispatch::execute(Lines{"note\ta1", "note\ta2"});
    CommandDispatch::execute(Lines{"note\tb1", "note\tb2"});
    // Each start leaves its second line waiting: first "rest", then a2, then b2. Once processing
    // resumes, the newest queue is emptied first, hence b2, a2, rest.
    EXPECT_THAT(notes, ElementsAre("a1", "b1"));
    dispatcher.startProcessing();
    dispatcher.processCommandQueue();
    EXPECT_THAT(notes, ElementsAre("a1", "b1", "b2", "a2", "rest"));
}

TEST_F(CommandDispatchTest, ScriptsThatStartEachOtherWithoutEndAreStopped) {
    dispatcher.registerFunction("again", [this](Command&) {
        dispatcher.pushCommandQueue();
        // Every run pushes two more of itself, so the nesting would only deepen.
        dispatcher.addCommands({"again", "again"});
    });
    CommandDispatch::execute("again");
    EXPECT_TRUE(scene.logged("scripts start each other without end"));
    // What the stopped scripts left behind must not hold up a new line.
    CommandDispatch::execute("note\tafter");
    EXPECT_THAT(notes, ElementsAre("after"));
}

}  // namespace
}  // namespace game
