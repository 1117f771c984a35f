/*
 * Splits the configuration text into named lists of command lines and answers questions about the
 * game's version. `loadConfiguration` reads line by line and keeps the lines whose required
 * version is met; `scriptWithName` then hands them out by lowered name. The version comes from the
 * settings of `EnvironmentController`, so "bundleVersion" must be set before the text is loaded.
 * Other functions serve tools: they filter lines, run one script on demand or delete stored files.
 */
#include "config/ConfigurationController.h"

#include <filesystem>

#include "config/CommandDispatch.h"
#include "config/EnvironmentController.h"
#include "config/SharedCommands.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/DataFolder.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {

COMPONENT(ConfigurationController) {
    BASE(ZoomlyGoogleDocConfig);
    FIELD(kioMode);
}

bool ConfigurationController::KioMode() {
    if (EnvironmentController::boolForKey("iskiodemo")) return true;
    const auto controller = instance();
    return controller && controller->kioMode;
}

std::string ConfigurationController::bundleVersion() const {
    return EnvironmentController::stringForKey("bundleVersion");
}

std::string ConfigurationController::currentPlatform() const {
    return EnvironmentController::stringForKey("targetPlatform") + "/";
}

void ConfigurationController::loadConfiguration() {
    const float version = decimalVersion();
    std::string name;
    Lines lines;
    float required = 0;
    // Runs at each `::` line and once after the loop, for the last script. Lines before the first
    // heading have no name and are dropped. A script without lines is not stored; one with lines
    // replaces an earlier one of the same name.
    const auto endScript = [&] {
        ZDebug::LogGreen("load: ", name);
        if (!name.empty() && !lines.empty()) configurationScripts[lowered(name)] = std::move(lines);
        lines = {};
    };

    configurationScripts.clear();
    for (std::string& line : split(configFile(), '\n')) {
        if (line.size() <= 1 || line.starts_with("//") || line.starts_with('\t')) continue;
        if (line.starts_with("requiredversion")) {
            const auto named = requiredVersionIn(line);
            if (!named) ZDebug::LogError("[CONFIG] this line names no version and is ignored: ", line);
            // A line without a readable version leaves the previous requirement in force.
            required = named.value_or(required);
            ZDebug::LogCarnation("[CONFIG] Required version for '", name, "': ", required);
        } else if (line.starts_with("::")) {
            endScript();
            name = scriptNameFromLine(line);
            required = 0;
        } else {
            // Has to come before the version test and before the line is moved away: pilots of
            // newer versions count too.
            if (line.starts_with("enablecharacter")) notePilot(line);
            // Version 2.25.1 counts as 2.2 here, so the lines below `requiredversion:2.3` are left
            // out.
            if (required <= version) lines.push_back(std::move(line));
        }
    }
    endScript();
}

std::optional<float> ConfigurationController::requiredVersionIn(std::string_view line) {
    const auto parts = split(line, ':');
    return parts.size() < 2 ? std::nullopt : MathfExtensions::tryParseFloat(split(parts[1], '\t')[0]);
}

// The longer mark goes first, or ":: boot" would keep its blank and become " boot". Marks inside
// the name go as well: "::a::b" gives "ab".
std::string ConfigurationController::scriptNameFromLine(std::string_view line) {
    std::string name = split(line, '\t')[0];
    for (const std::string_view mark : {":: ", "::"})
        for (size_t at; (at = name.find(mark)) != name.npos;) name.erase(at, mark.size());
    return name;
}

void ConfigurationController::notePilot(std::string_view line) {
    const auto cells = split(line, '\t');
    if (cells.size() < 2 || cells[1].find("goodguy_piggy") != line.npos || cells[1].find("random") != line.npos) return;
    allPilotsAllVersions.push_back(cells[1]);
}

// The reference holds until `loadConfiguration` clears the scripts.
const ConfigurationController::Lines& ConfigurationController::scriptWithName(std::string_view name) const {
    static const Lines none;
    const auto found = configurationScripts.find(lowered(name));
    return found == configurationScripts.end() ? none : found->second;
}

// Only the first digit of the second part counts: 2.10 and 2.1 both give 2.1.
float ConfigurationController::decimalVersion() {
    const auto parts = split(EnvironmentController::stringForKey("bundleVersion"), '.');
    return MathfExtensions::parseFloat(parts[0] + "." + (parts.size() > 1 ? parts[1].substr(0, 1) : ""));
}

std::string ConfigurationController::majorVersion() {
    const auto parts = split(EnvironmentController::stringForKey("bundleVersion"), '.');
    return parts.size() > 1 ? parts[0] + "." + parts[1] : "0.000";
}

std::string ConfigurationController::majorReleaseVersion() {
    const auto parts = split(EnvironmentController::stringForKey("bundleVersion"), '.');
    return parts.size() > 1 && !parts[1].empty() ? parts[0] + "." + parts[1][0] : "0.000";
}

ConfigurationController::Lines ConfigurationController::hackParse(std::optional<std::string_view> text,
                                                                  std::string_view command, bool lowerCase) {
    Lines found;
    for (const std::string& line : split(text ? *text : instance()->configFile(), '\n'))
        if (lowered(line).starts_with(lowered(command))) found.push_back(lowerCase ? lowered(line) : line);
    return found;
}

// `CommandDispatch::run` executes a command line with the word "run", so the handlers have to be
// registered before it.
void ConfigurationController::runEditorScript(std::string_view name) {
    loadConfiguration();
    SharedCommands::registerSharedCommands();
    CommandDispatch::run(name);
}

void ConfigurationController::sandblastCachedConfig() {
    log::info("Directory: " + dataFolder().string());
    const auto remove = [](const std::filesystem::path& path) {
        log::info("Deleting: " + path.string());
        std::filesystem::remove_all(path);
    };
    const std::filesystem::directory_iterator entries(dataFolder());
    // The entries are copied first, because it is unspecified whether a directory walk notices
    // files that are deleted meanwhile. Subfolders stay, apart from "moregames" below.
    for (const auto& entry : std::vector(begin(entries), end(entries)))
        if (!entry.is_directory() && !entry.path().filename().string().starts_with('.')) remove(entry);
    if (const auto games = dataFolder() / "moregames"; exists(games)) remove(games);
}

}  // namespace game
