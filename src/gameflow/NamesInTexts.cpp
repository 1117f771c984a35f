#include "gameflow/NamesInTexts.h"

#include "config/Command.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "gameflow/daily/DailyMissionController.h"

namespace game {
namespace {

/// Which word of which lines names what. Where a first argument is given, only lines that have it are meant.
constexpr struct {
    std::string_view command, argument;
    int place;
    std::string_view kind;
} kNamesInLines[] = {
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

/// Without these the claw machines would give their pilots away.
constexpr const char* kPrices[] = {"mystery box cost", "mystery box cost unique", "gold mystery box cost",
                                   "gold mystery box cost random"};

void mentionNamesIn(const TextAsset& text) {
    Outline entry;
    entry.file = std::make_shared<const std::string>(Assets::current().fileOf(text.type(), text.name));
    for (const std::string& line : split(text.text, '\n')) {
        ++entry.line;
        if (line.starts_with("//") || line.starts_with("::")) continue;
        const Command command(line);
        for (const auto& row : kNamesInLines) {
            if (command[0] != row.command || (!row.argument.empty() && command[1] != row.argument)) continue;
            for (const std::string& name : split(replaced(replaced(command[row.place], "|", ","), " ", ","), ',')) {
                entry.text = name;
                if (name != "--" && name != "none") Assets::current().mention(row.kind, entry);
            }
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
    const TextAsset& text = *configuration->localConfigFile;
    for (const char* price : kPrices)
        if (EnvironmentController::stringForKey(price).empty())
            log::error(Assets::current().fileOf(text.type(), text.name) + ": nothing sets \"" + price + "\"");
}

}  // namespace game
