/*
 * Keeps script lines waiting in a stack of queues and runs them one at a time against a registry
 * of handlers. New work goes into a queue of its own on top, so it is finished before the lines
 * beneath it. Each line becomes a `Command`, whose first word picks the handler. A handler may
 * start further lines through the static calls; that inner loop drains the same stack, so the
 * outer loop asks the stack afresh for each next line.
 */
#include "config/CommandDispatch.h"

#include <stdexcept>

#include "config/EnvironmentController.h"
#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"

namespace game {

CommandDispatch& CommandDispatch::dispatcher() {
    static engine::PerRun<CommandDispatch> sharedInstance;
    return *sharedInstance;
}

void CommandDispatch::run(std::string_view scriptName) { execute("run\t" + std::string(scriptName)); }

void CommandDispatch::execute(std::string_view line) {
    dispatcher().pushCommand(line);
    go();
}

void CommandDispatch::execute(const std::vector<std::string>& lines) {
    dispatcher().pushCommandQueue();
    dispatcher().addCommands(lines);
    go();
}

void CommandDispatch::splitAndExecute(std::string_view block) { execute(engine::split(block, '\n')); }

void CommandDispatch::registerFunction(std::string_view word, Handler handler) {
    if (EnvironmentController::boolForKey("debug command registers")) ZDebug::Log("command registered: ", word);
    commands[engine::lowered(word)] = std::move(handler);
}

// Checked before adding, so the stack grows to 1001 queues at most. The throw leaves one empty
// queue behind; when a handler caused it, `executeCommand` turns it into a failed line.
void CommandDispatch::pushCommandQueue() {
    constexpr size_t kDeepest = 1000;
    if (commandStack.size() > kDeepest) {
        commandStack = {{}};
        throw std::runtime_error("scripts start each other without end; all waiting lines are dropped");
    }
    commandStack.emplace_back();
}

void CommandDispatch::popCommandQueue() {
    if (commandStack.size() > 1) commandStack.pop_back();
}

void CommandDispatch::addCommands(const std::vector<std::string>& lines) {
    commandStack.back().insert(commandStack.back().end(), lines.begin(), lines.end());
}

void CommandDispatch::pushCommand(std::string_view line) {
    if (line.empty()) return;
    pushCommandQueue();
    addCommand(line);
}

// Finished queues are removed on the way, but the bottom one stays, since `back()` needs a queue.
// The line is moved out before it runs because its handler may grow the stack and so move the
// queues.
std::optional<std::string> CommandDispatch::nextCommand() {
    while (commandStack.back().empty()) {
        if (commandStack.size() == 1) return {};
        commandStack.pop_back();
    }
    std::string line = std::move(commandStack.back().front());
    commandStack.back().pop_front();
    return line;
}

void CommandDispatch::processCommandQueue() {
    while (const auto line = nextCommand()) {
        marshall(*line);
        if (!canProcess) return;
    }
}

void CommandDispatch::marshall(std::string_view line) {
    if (line.empty()) return;
    Command command(line);
    if (!executeCommand(command)) ZDebug::Log("<color=red>Unknown Command: ", command.rawCommand, " </color>");
    if (!command.success) ZDebug::Log("<color=yello>Command Failed: ", command.error, " </color>");
}

bool CommandDispatch::executeCommand(Command& command) {
    const auto found = commands.find(command.commandName());
    if (found == commands.end()) return false;
    const Handler handler = found->second;  // a copy: the line may change the registry
    try {
        handler(command);
    } catch (const std::exception& error) { command.setError(error.what()); }
    return true;
}

}  // namespace game
