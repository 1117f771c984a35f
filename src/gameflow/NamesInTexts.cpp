#include "gameflow/NamesInTexts.h"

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

void checkPrices(const TextAsset& text) {
    const std::string written = lowered(text.text);
    for (const std::string price : kPrices)
        if (written.find("\nsetconfig\t" + price + "\t") == written.npos)
            log::error(Assets::current().fileOf(text.type(), text.name) + ": nothing sets \"" + price + "\"");
}

bool isCommand(const std::string& line) {
    return line.size() > 1 && !line.starts_with("//") && !line.starts_with("::") && !line.starts_with('\t') &&
           !line.starts_with("requiredversion");
}

void mentionNamesIn(const TextAsset& text) {
    Outline entry;
    entry.file = std::make_shared<const std::string>(Assets::current().fileOf(text.type(), text.name));
    bool holdsCommands = true;
    for (const std::string& line : split(text.text, '\n')) {
        ++entry.line;
        if (line.starts_with("::")) holdsCommands = !lowered(line).starts_with("::languagepatch");
        if (holdsCommands && isCommand(line)) checkWordsOfCommand(line, entry);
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
