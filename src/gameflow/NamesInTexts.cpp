#include "gameflow/NamesInTexts.h"

#include <algorithm>
#include <map>

#include "config/Command.h"
#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/daily/DailyMissionController.h"

namespace game {
namespace {

/// Which word of which lines names what. Where a first argument is given, only lines that have it are meant.
constexpr struct {
    std::string_view command, argument;
    int place;
    std::string_view kind;
} kNamesInLines[] = {
    {"run", "", 1, "script"},
    {"showstatus", "", 1, "text"},
    {"enablecharacter", "", 2, "plane"},
    {"enablecharacter", "", 3, "landscape"},
    {"enablecharacter", "", 4, "backdrop"},
    {"enablecharacter", "", 11, "landscape"},
    {"enablecharacter", "", 13, "landscape"},
    {"enablecharacter", "", 14, "plane"},
    {"enablecharacter", "", 15, "ability"},
    {"enableitem", "", 1, "boost"},
    {"enableterraincollectable", "", 1, "landscape"},
    {"enableterraincollectable", "", 3, "enemy"},
    {"enablecharactercollectable", "", 1, "pilot"},
    {"enablecharactercollectable", "", 3, "enemy"},
    {"lootentry", "powerup_spawn_table", 2, "table of enemies"},
    {"lootentry", "gameover_offers", 2, "panel"},
    {"setconfig", "uitutorialflow", 2, "panel"},
    {"setconfig", "uitutorialflowpc", 2, "panel"},
    {"chunkedlootentry", "weapon_upgrades", 3, "upgrade"},
    {"chunkedlootentry", "quest_gift_boost_item", 3, "boost"},
    {"lootentry", "boostsstartwithany", 2, "upgrade"},
    {"lootentry", "daily_free_boost_table", 2, "boost"},
    {"dailymission", "", 2, "pilot"},
    {"dailymission", "", 3, "landscape"},
    {"dailymission", "", 4, "quest"},
    {"dailymission", "", 6, "modifier"},
};

bool isPrice(const std::string& value) { return MathfExtensions::parseInt(value) > 0; }

/// As "(0.5, 0.7, 20)".
bool isPlace(const std::string& value) {
    const std::vector<std::string> numbers = split(replaced(replaced(value, "(", ""), ")", ""), ',');
    return numbers.size() == 3 && value.starts_with('(') && std::ranges::all_of(numbers, [](const std::string& number) {
               return MathfExtensions::tryParseFloat(trimmed(number)).has_value();
           });
}

/// Wrong values would be noticed late: the claw machines would give their pilots away, the title would stand askew.
constexpr struct {
    std::string_view name;
    bool isNeeded;
    bool (*isSound)(const std::string& value);
} kSettings[] = {
    {"mystery box cost", true, isPrice},         {"mystery box cost unique", true, isPrice},
    {"gold mystery box cost", true, isPrice},    {"gold mystery box cost random", true, isPrice},
    {"logopositionforminratio", false, isPlace}, {"logopositionformaxratio", false, isPlace},
};

void checkSettings(const TextAsset& text) {
    std::map<std::string, std::string> lines;
    for (const std::string& line : split(text.text, '\n'))
        if (const Command command(line); command[0] == "setconfig") lines[command[1]] = line;
    for (const auto& setting : kSettings) {
        const std::string name(setting.name), line = lines[name];
        if (line.empty() && setting.isNeeded)
            log::error(Assets::current().fileOf(text.type(), text.name) + ": nothing sets \"" + name + "\"");
        else if (!line.empty() && !setting.isSound(Command(line)[2]))
            log::error(text.placeOf(line) + "\"" + name + "\" cannot be \"" + Command(line)[2] + "\"");
    }
}

bool isCommand(const std::string& line) {
    return line.size() > 1 && !line.starts_with("//") && !line.starts_with("::") && !line.starts_with('\t') &&
           !line.starts_with("requiredversion");
}

/// The entry says where the line stands.
void mentionNamesInLine(const std::string& line, Outline entry) {
    const Command command(line);
    if (!CommandDispatch::dispatcher().knows(command[0]))
        log::error(entry.where() + ": there is no command \"" + command[0] + "\"");
    for (const auto& row : kNamesInLines) {
        if (command[0] != row.command || (!row.argument.empty() && command[1] != row.argument)) continue;
        for (const std::string& name : split(replaced(replaced(command[row.place], "|", ","), " ", ","), ',')) {
            entry.text = name;
            if (name != "--" && name != "none") Assets::current().mention(row.kind, entry);
        }
    }
}

void mentionNamesIn(const TextAsset& text) {
    Outline entry;
    entry.file = std::make_shared<const std::string>(Assets::current().fileOf(text.type(), text.name));
    bool holdsCommands = true;
    for (const std::string& line : split(text.text, '\n')) {
        ++entry.line;
        if (line.starts_with("::")) holdsCommands = !lowered(line).starts_with("::languagepatch");
        if (holdsCommands && isCommand(line)) mentionNamesInLine(line, entry);
    }
}

}  // namespace

void mentionNamesInTexts() {
    const Ref<ConfigurationController> configuration = ConfigurationController::instance();
    if (!configuration || !configuration->localConfigFile) return;
    mentionNamesIn(*configuration->localConfigFile);
    if (const auto missions = DailyMissionController::instance(); missions && missions->missionsText)
        mentionNamesIn(*missions->missionsText);
    for (const Outline& line : Assets::current().takeMentions("command")) mentionNamesInLine(line.text, line);
    checkSettings(*configuration->localConfigFile);
}

}  // namespace game
