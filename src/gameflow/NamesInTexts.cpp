/*
 * Goes through the text of the configuration and, if there is one, that of the daily missions, and
 * hands each command line with its file and line to `checkWordsOfCommand`. Commands that assets
 * have mentioned take the same way. At the end it makes sure that the configuration sets certain
 * prices. Without a configuration nothing is checked.
 */
#include "gameflow/NamesInTexts.h"

#include <set>

#include "config/Command.h"
#include "config/ConfigurationController.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "gameflow/WordsOfCommands.h"
#include "gameflow/daily/DailyMissionController.h"

namespace game {
namespace {

/// Without a price the claw machines would give their pilots away.
constexpr const char* kPrices[] = {"mystery box cost", "mystery box cost unique", "gold mystery box cost",
                                   "gold mystery box cost random"};

// Blank lines, single characters, comments and lines that begin with a tab are no commands.
bool isCommand(const std::string& line) {
    return line.size() > 1 && !line.starts_with("//") && !line.starts_with('\t');
}

void checkPrices(const TextAsset& text) {
    std::set<std::string> settings;
    // The second word of each command line is taken as the name of a setting, whatever the command
    // is.
    for (const std::string& line : split(text.text, '\n'))
        if (isCommand(line)) settings.insert(Command(line)[1]);
    for (const std::string price : kPrices)
        if (!settings.contains(price))
            log::error(Assets::current().fileOf(text.type(), text.name) + ": nothing sets \"" + price + "\"");
}

void mentionNamesIn(const TextAsset& text) {
    Outline entry;
    entry.file = std::make_shared<const std::string>(Assets::current().fileOf(text.type(), text.name));
    const float version = ConfigurationController::decimalVersion();
    bool holdsCommands = true;
    float requiredVersion = 0;
    for (const std::string& line : split(text.text, '\n')) {
        // Lines that are skipped count too, or reports would point to the wrong place.
        ++entry.line;
        // A heading starts a new section and lifts the version required so far. What stands under
        // a language patch is not read as commands.
        if (line.starts_with("::")) {
            holdsCommands = !lowered(line).starts_with("::languagepatch");
            requiredVersion = 0;
        } else if (line.starts_with("requiredversion")) {
            // A requirement that cannot be read leaves the previous one in force. It holds until
            // the next one or the next heading.
            requiredVersion = ConfigurationController::requiredVersionIn(line).value_or(requiredVersion);
        } else if (holdsCommands && requiredVersion <= version && isCommand(line)) {
            checkWordsOfCommand(line, entry);  // what comes with a later version need not be whole yet
        }
    }
}

}  // namespace

void mentionNamesInTexts() {
    const Ref<ConfigurationController> configuration = ConfigurationController::instance();
    if (!configuration || !configuration->localConfigFile) return;
    mentionNamesIn(*configuration->localConfigFile);
    if (const auto missions = DailyMissionController::instance(); missions && missions->missionsText)
        mentionNamesIn(*missions->missionsText);
    for (const Outline& line : Assets::current().takeMentions("command")) checkWordsOfCommand(line.text, line);
    checkPrices(*configuration->localConfigFile);
}

}  // namespace game
