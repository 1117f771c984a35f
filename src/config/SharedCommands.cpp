/*
 * Gives the scripts their common words. registerSharedCommands hands each word and its handler to
 * the CommandDispatch; a handler reads its arguments from the Command, where index 0 is the word
 * itself, and a line with too few words fails in checkArgCount. Many handlers leave their result
 * in the EnvironmentController as text under a key, and evaluateString reads such settings back as
 * numbers for conditions. The words run, addCommand and if feed further lines to the dispatcher
 * instead. SharedWord objects have to be built before registerSharedCommands runs, because the
 * list they fill is read only there.
 */
#include "config/SharedCommands.h"

#include <algorithm>

#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LogicEvaluator.h"
#include "config/LootDropTableController.h"
#include "config/Randomness.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/services/Outside.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

// Takes the key first, the reverse of addEnvironmentValueForKey; both are strings, so swapped
// arguments would compile unnoticed.
void store(const std::string& key, const std::string& value) {
    EnvironmentController::addEnvironmentValueForKey(value, key);
}

void runScript(Command& command) {
    if (!SharedCommands::checkArgCount(command, 2)) return;
    const std::string& name = command[1];
    const auto& lines = ConfigurationController::instance()->scriptWithName(name);
    // A script that exists but has no lines fails here just like an unknown name.
    if (lines.empty()) {
        ZDebug::LogRed("[COMMAND] cannot find script: ", name);
        return command.setError("cannot find script: " + name);
    }
    CommandDispatch& dispatcher = CommandDispatch::dispatcher();
    // The new queue comes first, then setArgs, then the script's lines, so that the arguments are
    // set when the lines run. For run, boss, 3, hard the words 3 and hard become argv0 and argv1.
    // Without further words no setArgs is queued and the argv settings stay as they were.
    dispatcher.pushCommandQueue();
    if (command.argCount() > 2) dispatcher.addCommand("setArgs\t" + command.joinedArgs(2));
    dispatcher.addCommands(lines);
}

void addCommand(Command& command) {
    if (SharedCommands::checkArgCount(command, 2)) CommandDispatch::dispatcher().addCommand(command.subCommand(1));
}

void ifElseBranch(Command& command) {
    if (!SharedCommands::checkArgCount(command, 3)) return;
    const auto& words = command.argList;
    // The search starts behind the condition, and the argument check above guarantees that index 2
    // exists. In if, x, then, run, a, else, run, b the else stands at index 5: a nonzero x gives
    // run, a and a zero x gives the words from index 6, run, b.
    const auto otherwise = std::find(words.begin() + 2, words.end(), "else");
    std::vector<std::string> branch;
    if (SharedCommands::evaluateString(command[1])) {
        branch.assign(words.begin() + 2, otherwise);
        // Removes each "then" in the branch, not just the leading one, so the word cannot be an
        // argument of the command.
        std::erase(branch, "then");
    } else {
        branch = command.slicedArgList(int(otherwise - words.begin()) + 1);
    }
    CommandDispatch::dispatcher().pushCommand(Command::joinArgs(branch));
}

void evaluate(Command& command) {
    if (SharedCommands::checkArgCount(command, 3))
        store(command[2], std::to_string(SharedCommands::evaluateString(command[1])));
}

// argv counts from 0 while the arguments count from 1. Only the given positions are written: two
// arguments set argv0 and argv1 and do not touch an argv2 from an earlier call.
void setArgs(Command& command) {
    for (int i = 1; i < command.argCount(); ++i) store("argv" + std::to_string(i - 1), command[i]);
}

void setExternalURL(Command& command) {
    if (!SharedCommands::checkArgCount(command, 2)) return;
    // The line lists one address for each shop: index 2 is the fallback, 3 ios, 4 googlePlay and 5
    // amazon.
    switch (EnvironmentController::marketplace()) {
        case EnvironmentMarketplace::ios:
            return store(command[1], command[3]);
        case EnvironmentMarketplace::googlePlay:
            return store(command[1], command[4]);
        case EnvironmentMarketplace::amazon:
            return store(command[1], command[5]);
        default:
            return store(command[1], command[2]);
    }
}

/// What the start was given with `--set` holds, whatever the scripts say later.
bool isGivenAtTheStart(const std::string& key) {
    // Only the words in kSetters ask this before they store; evaluate, setArgs and setExternalURL
    // write without asking.
    return std::ranges::any_of(engine::Outside::current().gameSettings(),
                               [&](const auto& given) { return engine::lowered(given.first) == key; });
}

/// Older texts hold words whose values no longer matter.
void warnThatNobodyReads(const Command& command) {
    const auto configuration = findComponent<ConfigurationController>();
    // The place in the text only decorates the message, so without a controller or a file the
    // warning still appears, just without it.
    const bool hasText = configuration && configuration->localConfigFile;
    const std::string place = hasText ? configuration->localConfigFile->placeOf(command.rawCommand) : "";
    engine::log::warning(place + "nothing reads what \"" + command.commandName() + "\" sets: " + command.rawCommand);
}

void tallCharacter(Command& command) {
    // Comes before the argument check, so a line that fails is reported as well.
    warnThatNobodyReads(command);
    if (!SharedCommands::checkArgCount(command, 2)) return;
    store(command[1] + " logo position", command[2]);
    store(command[1] + " fitout offset", command[3]);
}

void secretCharacter(Command& command) {
    warnThatNobodyReads(command);
    if (SharedCommands::checkArgCount(command, 2)) store(command[1] + " is secret", "yes");
}

void postNotification(Command& command) {
    if (!SharedCommands::checkArgCount(command, 2)) return;
    post(command[1], command.argCount() > 2 ? Value(command[2]) : Value());
}

/// Words that store their second argument under the first, behind a text of their own.
constexpr struct {
    // The key is the prefix followed directly by the first argument, hence the space at the end of
    // each prefix: setvolume, music, 3 stores 3 under "sound volume music". Where isRead is false
    // the value is still stored, but the line is logged with a warning.
    std::string_view word, keyPrefix;
    bool isRead = true;
} kSetters[] = {
    {"setDate", ""},
    {"setEnv", ""},
    {"setGlobal", ""},
    {"setconfig", ""},
    {"setconfigStringArray", ""},
    {"setConfigIntArray", ""},
    {"setConfigFloatArray", ""},
    {"sethealth", "enemy health ", false},
    {"setdamage", "bullet damage ", false},
    {"setinterval", "bullet interval ", false},
    {"setdelay", "bullet delay ", false},
    {"setvolume", "sound volume "},
    {"setsound", "sound key ", false},
};

/// Words of controllers that stand higher up: they register their handlers here.
auto& wordsFromAbove() {
    // A local static is built on first use. SharedWord objects in other sources may be constructed
    // before main in no fixed order, and a plain global list might not exist yet when they add to
    // it.
    static std::vector<std::pair<std::string_view, CommandDispatch::Handler>> words;
    return words;
}

}  // namespace

SharedWord::SharedWord(std::string_view word, CommandDispatch::Handler handler) {
    // Only notes the word; the dispatcher learns of it in registerSharedCommands. The list keeps a
    // view, so the text of the word has to outlive it, as a literal does.
    wordsFromAbove().emplace_back(word, std::move(handler));
}

void SharedCommands::registerSharedCommands() {
    CommandDispatch& dispatcher = CommandDispatch::dispatcher();
    dispatcher.registerFunction("run", runScript);
    dispatcher.registerFunction("addCommand", addCommand);
    dispatcher.registerFunction("if", ifElseBranch);
    dispatcher.registerFunction("evaluate", evaluate);
    dispatcher.registerFunction("setArgs", setArgs);
    dispatcher.registerFunction("setExternalURL", setExternalURL);
    dispatcher.registerFunction("tallCharacter", tallCharacter);
    dispatcher.registerFunction("secretCharacter", secretCharacter);
    dispatcher.registerFunction("postNotification", postNotification);
    // The handler is empty, so the line is accepted and does nothing further.
    dispatcher.registerFunction("echo", [](Command&) {});
    dispatcher.registerFunction("roll", Randomness::roll);
    dispatcher.registerFunction("randomRange", Randomness::random);
    for (const auto& [word, handler] : wordsFromAbove()) dispatcher.registerFunction(word, handler);
    for (const auto& setter : kSetters) {
        // Capturing the entry by reference is sound because kSetters has static storage and
        // outlives the handlers.
        dispatcher.registerFunction(setter.word, [&setter](Command& command) {
            if (!checkArgCount(command, 2)) return;
            if (!setter.isRead) warnThatNobodyReads(command);
            const std::string key = std::string(setter.keyPrefix) + command[1];
            if (!isGivenAtTheStart(key)) store(key, command[2]);
        });
    }
    const auto registerLoot = [&](std::string_view word, void (LootDropTableController::*handler)(Command&)) {
        // The member pointer is captured by value, since the handler outlives this function, and
        // the controller is looked up on each call instead of at registration.
        dispatcher.registerFunction(
            word, [handler](Command& command) { (LootDropTableController::instance().*handler)(command); });
    };
    registerLoot("lootEntry", &LootDropTableController::addLootEntry);
    registerLoot("chunkedLootEntry", &LootDropTableController::addChunkedLootEntry);
    registerLoot("lootDrop", &LootDropTableController::lootDrop);
    registerLoot("adjustWeighting", &LootDropTableController::adjustNewContentWeightings);
}

int SharedCommands::evaluateString(std::string_view expression) {
    return LogicEvaluator().evaluateString(expression, [](const std::string& name) {
        // Tested before the settings, so a setting named "yes" or "no" cannot be reached from an
        // expression.
        if (name == "yes") return 1;
        if (name == "no") return 0;
        return std::max(0, EnvironmentController::intForKey(name));
    });
}

void SharedCommands::clearEnvCache() { EnvironmentController::clearCache(); }

// Also marks the line as failed, so a handler only has to return. With a minimum of 3, "evaluate"
// plus one argument counts 2 and fails.
bool SharedCommands::checkArgCount(Command& command, int minimum) {
    if (command.argCount() >= minimum) return true;
    command.setError("syntax error");
    return false;
}

}  // namespace game
