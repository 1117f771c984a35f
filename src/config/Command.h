#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace game {

/// One line of a script: lower-cased words with tabs between them, the command word first. Empty words are dropped.
class Command {
public:
    static constexpr int kMissing = -99999;

    std::string rawCommand;
    std::vector<std::string> argList;
    bool success = true;
    std::string error;

    Command() = default;
    explicit Command(std::string_view line) { setCommand(line); }

    void setCommand(std::string_view line);
    /// The line counts as failed and is logged with this message; the next line runs as usual.
    void setError(std::string_view message);

    /// "NOP" for a line without words.
    std::string commandName() const { return argList.empty() ? "NOP" : argList[0]; }
    /// With the command word.
    int argCount() const { return int(argList.size()); }
    /// Empty past the end.
    const std::string& operator[](int index) const;
    /// `kMissing` past the end, 0 for what is no number.
    int intForArg(int index) const;
    float floatForArg(int index) const;

    /// The words from `start` on, without blanks around them.
    std::vector<std::string> slicedArgList(int start) const;
    std::string joinedArgs(int start) const { return joinArgs(slicedArgList(start)); }
    /// The rest of the line as a line of its own.
    std::string subCommand(int start) const { return joinedArgs(start); }
    static std::string joinArgs(const std::vector<std::string>& words);
    static std::vector<std::string> lexLineTSV(std::string_view line, bool lowerCase);

    /// From here on the words are as they were written.
    void recapitalize() { argList = lexLineTSV(rawCommand, false); }
    /// -1 when the word is not in the list.
    static int indexForArg(std::string_view word, const std::vector<std::string>& words);
    /// The word after this one, empty if there is none.
    std::string argForFlag(std::string_view flag) const;
    /// Puts in what "${name}" stands for: a setting, else a value of the player store; "${br}" is a new line.
    static std::string lexToken(std::string_view token);
    static std::string replacementFor(std::string_view name);
};

}  // namespace game
