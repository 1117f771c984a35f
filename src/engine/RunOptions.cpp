/*
 * Reads the command line and writes the help from one table, so a new option needs only a row
 * there and a field to fill. parse finds the row for each name, steps over the value if the row
 * wants one, and lets the row store it. Rules between options are checked after the loop, so their
 * order on the command line does not matter.
 */
#include "engine/RunOptions.h"

#include <algorithm>
#include <stdexcept>

#include "engine/data/Field.h"

namespace engine {
namespace {

// Zero is refused because in seconds and rate it stands for an option that was not given.
template <class Number>
Number positive(const std::string& text) {
    const Number number = parseField<Number>(text);
    if (number > 0) return number;
    throw std::invalid_argument("\"" + text + "\" is not above 0");
}

// Splits at the first equals sign, so "a=b=c" gives "a" and "b=c". The value may be empty, the key
// may not.
std::pair<std::string, std::string> keyAndValue(const std::string& text) {
    const size_t equals = text.find('=');
    if (equals == 0 || equals == text.npos) throw std::invalid_argument("\"" + text + "\" is not KEY=VALUE");
    return {text.substr(0, equals), text.substr(equals + 1)};
}

// An empty value marks an option that stands alone; parse goes by it, and describe prints it.
const struct {
    std::string_view name, value, help;
    void (*take)(RunOptions& options, const std::string& value);
} runOptionTable[] = {
    {"--help", "", "shows this", [](auto& options, auto&) { options.help = true; }},
    {"--headless", "", "no window and no sound, as fast as the machine can",
     [](auto& options, auto&) { options.headless = true; }},
    {"--seconds", "N", "ends after N seconds of game; who quits a --headless run before that starts it again",
     [](auto& options, auto& value) { options.seconds = positive<double>(value); }},
    {"--rate", "N", "N frames a second, all of the same length",
     [](auto& options, auto& value) { options.rate = positive<int>(value); }},
    {"--seed", "N", "what chance begins with",
     [](auto& options, auto& value) { options.seed = parseField<unsigned>(value); }},
    {"--set", "KEY=VALUE", "a fact of the device, such as platform=android, or a setting of the game; can be repeated",
     [](auto& options, auto& value) { options.settings.push_back(keyAndValue(value)); }},
    {"--scene", "NAME", "begins with another scene", [](auto& options, auto& value) { options.scene = value; }},
    {"--data", "FOLDER", "where the game keeps its data", [](auto& options, auto& value) { options.data = value; }},
    {"--record", "FILE", "writes down all input", [](auto& options, auto& value) { options.record = value; }},
    {"--input", "FILE", "plays written input back; give the same --seed, --rate and --set",
     [](auto& options, auto& value) { options.input = value; }},
    {"--picture", "FILE", "writes the last picture, as PNG or JPEG",
     [](auto& options, auto& value) { options.picture = value; }},
};

}  // namespace

RunOptions RunOptions::parse(const std::vector<std::string>& arguments) {
    RunOptions options;
    for (size_t i = 0; i < arguments.size(); ++i) {
        const std::string& name = arguments[i];
        // The whole argument must match, so "--rate=30" is unknown and "--rate 30" is right.
        const auto row = std::ranges::find(runOptionTable, name, [](const auto& each) { return each.name; });
        if (row == std::end(runOptionTable))
            throw std::invalid_argument("there is no option " + name + "; --help lists them all");
        // The index moves on only if the row wants a value. For "--headless" it stays on the name,
        // which that row ignores. Whatever follows is taken as the value, even if it looks like an
        // option.
        if (!row->value.empty() && ++i == arguments.size())
            throw std::invalid_argument(name + " needs " + std::string(row->value) + " after it");
        // The readers of values do not know the option, so its name is put in front: --rate: "0"
        // is not above 0.
        try {
            row->take(options, arguments[i]);
        } catch (const std::invalid_argument& error) { throw std::invalid_argument(name + ": " + error.what()); }
    }
    if (options.headless && options.seconds == 0)
        throw std::invalid_argument("--headless needs --seconds: nobody is there to end it");
    if (!options.input.empty() && !options.record.empty())
        throw std::invalid_argument("--input and --record do not go together");
    return options;
}

std::string RunOptions::describe() {
    std::string text;
    for (const auto& row : runOptionTable) {
        // Help texts start at column 20: "  --headless " has 13 characters and gets 7 more spaces.
        // A line too long for that still gets one space.
        std::string line = "  " + std::string(row.name) + ' ' + std::string(row.value);
        line.resize(std::max<size_t>(line.size() + 1, 20), ' ');
        text += line + std::string(row.help) + '\n';
    }
    return text;
}

}  // namespace engine
