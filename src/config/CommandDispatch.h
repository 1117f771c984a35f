#pragma once
#include <deque>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "config/Command.h"
#include "engine/core/Ref.h"

namespace game {

/// Runs the lines of the scripts: looks up who handles the command word and hands over the line. Lines that are started
/// by a line run before the one that follows it. A line that fails is logged and costs nothing else.
class CommandDispatch {
public:
    using Handler = std::function<void(Command&)>;

    static CommandDispatch& dispatcher();

    /// Everything that is waiting runs before one of these calls returns, unless processing was stopped.
    static void run(std::string_view scriptName);
    static void execute(std::string_view line);
    static void execute(const std::vector<std::string>& lines);
    static void splitAndExecute(std::string_view block);
    static void go() { dispatcher().processCommandQueue(); }

    /// Replaces an earlier handler of the word.
    void registerFunction(std::string_view word, Handler handler);
    /// `registerFunction("setHealth", *this, &EnemyInfoController::setHealth)`. The line fails once the owner is gone.
    template <class Owner, class Base>
    void registerFunction(std::string_view word, Owner& owner, void (Base::*method)(Command&)) {
        registerFunction(word,
                         [owner = engine::Ref<Owner>(owner), method](Command& line) { ((*owner).*method)(line); });
    }
    /// In small letters.
    bool knows(const std::string& word) const { return commands.contains(word); }
    void clearCommandRegistry() { commands.clear(); }

    void pushCommandQueue();
    void popCommandQueue();
    /// To the end of the lines that are being run.
    void addCommand(std::string_view line) { commandStack.back().emplace_back(line); }
    void addCommands(const std::vector<std::string>& lines);
    /// Before all that is waiting.
    void pushCommand(std::string_view line);

    void processCommandQueue();
    /// The line that is being run is the last one; the rest waits for `startProcessing` and `processCommandQueue`.
    void stopProcessing() { canProcess = false; }
    void startProcessing() { canProcess = true; }

private:
    std::optional<std::string> nextCommand();
    void marshall(std::string_view line);
    bool executeCommand(Command& command);

    std::vector<std::deque<std::string>> commandStack{1};
    bool canProcess = true;
    std::unordered_map<std::string, Handler> commands;
};

}  // namespace game
