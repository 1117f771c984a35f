/*
 * Looks up flags and their values in a list of words, either those stored in the component or
 * those of the running process. Both go through valueOfFlag, which gathers the text; the typed
 * getters then convert that text and put in the default when it is missing or does not parse.
 */
#include "foundation/device/BuildTimeConfig.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/data/Files.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {

COMPONENT(BuildTimeConfig) { FIELD(commandLineArgs); }

namespace {

std::string valueOfFlag(const std::vector<std::string>& words, std::string_view flag, std::string_view defaultValue) {
    std::string value;
    auto word = std::ranges::find(words, flag);
    // The first test keeps a missing flag from stepping past the end. The words -name My Game -x
    // give "My Game" for -name.
    while (word != words.end() && ++word != words.end() && !word->starts_with('-'))
        value += (value.empty() ? "" : " ") + *word;
    if (value.empty()) return std::string(defaultValue);
    // Quotes go only after the test for emptiness, so a value that is just a pair of quotes gives
    // an empty text, not the default.
    std::erase(value, '"');
    return value;
}

}  // namespace

std::vector<std::string> BuildTimeConfig::allFlags() const {
    std::vector<std::string> flags;
    for (const std::string& word : commandLineArgs)
        if (word.starts_with('-')) flags.push_back(word);
    return flags;
}

std::string BuildTimeConfig::argStringForFlag(std::string_view flag, std::string_view defaultValue) const {
    return valueOfFlag(commandLineArgs, flag, defaultValue);
}

int BuildTimeConfig::argIntForFlag(std::string_view flag, int defaultValue) const {
    // No default is passed on, so a missing flag gives an empty text, which does not parse and so
    // leads to defaultValue.
    return MathfExtensions::tryParseInt(argStringForFlag(flag)).value_or(defaultValue);
}

float BuildTimeConfig::argFloatForFlag(std::string_view flag, float defaultValue) const {
    return MathfExtensions::tryParseFloat(argStringForFlag(flag)).value_or(defaultValue);
}

bool BuildTimeConfig::argBoolForFlag(std::string_view flag, bool defaultValue) const {
    const std::string value = argStringForFlag(flag);
    return value.empty() ? defaultValue : lowered(value) == "yes";
}

std::string BuildTimeConfig::runTimeArgForFlag(std::string_view flag, std::string_view defaultValue) {
    // Linux puts a zero byte after each argument in this file, hence the split. When the read
    // gives nothing, the default comes back.
    return valueOfFlag(split(files::read("/proc/self/cmdline").value_or(""), '\0'), flag, defaultValue);
}

}  // namespace game
