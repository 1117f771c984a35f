/*
 * Turns a line of words separated by tabs into arguments that can be read by position or by flag,
 * and keeps the raw line for error messages. Separately, lexToken fills in placeholders in a text
 * from the settings and the player's stored values.
 */
#include "config/Command.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "config/PlayerValues.h"
#include "engine/core/Text.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {

void Command::setCommand(std::string_view line) {
    rawCommand = line;
    argList = lexLineTSV(line, true);
    success = true;
    error.clear();
}

void Command::setError(std::string_view message) {
    success = false;
    error = std::string(message) + " :: " + rawCommand;
}

// Past the end this returns a shared empty string, so the reference stays valid. A negative index
// is not caught.
const std::string& Command::operator[](int index) const {
    static const std::string none;
    return index < argCount() ? argList[index] : none;
}

// A missing argument gives kMissing, whereas floatForArg parses an empty string in that case.
int Command::intForArg(int index) const {
    return index < argCount() ? MathfExtensions::parseInt(argList[index]) : kMissing;
}

float Command::floatForArg(int index) const { return MathfExtensions::parseFloat((*this)[index]); }

std::vector<std::string> Command::slicedArgList(int start) const {
    std::vector<std::string> words;
    for (int i = start; i < argCount(); ++i) words.push_back(engine::trimmed(argList[i]));
    return words;
}

std::string Command::joinArgs(const std::vector<std::string>& words) {
    std::string line;
    for (size_t i = 0; i < words.size(); ++i) line += (i ? "\t" : "") + words[i];
    return line;
}

std::vector<std::string> Command::lexLineTSV(std::string_view line, bool lowerCase) {
    auto words = engine::split(lowerCase ? engine::lowered(line) : line, '\t');
    // Empty words vanish and later ones move up, so an empty argument cannot hold its place: "a",
    // two tabs and "b" give b index 1.
    std::erase(words, "");
    return words;
}

int Command::indexForArg(std::string_view word, const std::vector<std::string>& words) {
    const auto found = std::ranges::find(words, word);
    return found == words.end() ? -1 : int(found - words.begin());
}

// The value is the word after the flag. A flag at the very end gives an empty string, just like an
// absent one. Since setCommand lowers the words, the flag must be given in lower case.
std::string Command::argForFlag(std::string_view flag) const {
    const int index = indexForArg(flag, argList);
    return index < 0 ? "" : (*this)[index + 1];
}

std::string Command::lexToken(std::string_view token) {
    // Text without a placeholder returns as it is, untrimmed, unlike the result below.
    if (token.find("${") == token.npos) return std::string(token);
    std::string text;
    for (;;) {
        // With no start left, the search for the brace fails too, so one test covers both the end
        // and an unclosed placeholder, whose text is kept. In "Hi ${a}!" start is 3 and end is 6,
        // the name is "a", and "!" remains. Replacements are not searched again.
        const size_t start = token.find("${"), end = token.find('}', start);
        text += token.substr(0, end == token.npos ? end : start);
        if (end == token.npos) return engine::trimmed(text);
        text += replacementFor(token.substr(start + 2, end - start - 2));
        token.remove_prefix(end + 1);
    }
}

std::string Command::replacementFor(std::string_view name) {
    if (name == "br") return "\n";
    // Settings win over stored values, and an empty setting counts as none.
    if (const std::string setting = EnvironmentController::stringForKey(name); !setting.empty()) return setting;
    if (const std::string stored = playerValues.stringForKey(name, ""); !stored.empty()) return stored;
    return "cannot find value for " + std::string(name);
}

}  // namespace game
