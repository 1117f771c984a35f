// How a "dailymission" line becomes a mission.
#include <algorithm>
#include <cctype>
#include <string_view>

#include "config/Command.h"
#include "config/ConfigurationController.h"
#include "config/DeterministicController.h"
#include "config/LootDropTableController.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/TextAsset.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/GameModifierPack.h"
#include "gameflow/daily/Objective.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/TimeText.h"

namespace game {

namespace {

/// Without making texts: the game starts with thousands of lines.
bool isCalled(const Asset& asset, std::string_view lowerName) {
    // The wanted name must already be in lower case, as only the asset's own letters are lowered:
    // "gunnone" finds "GunNone", but "GunNone" does not. The sizes are compared first because
    // std::equal reads as many letters of the asset's name as the wanted name has. The unsigned
    // char parameters keep std::tolower defined for bytes above 127.
    return asset.name.size() == lowerName.size() &&
           std::equal(lowerName.begin(), lowerName.end(), asset.name.begin(),
                      [](unsigned char wanted, unsigned char own) { return std::tolower(own) == wanted; });
}

/// Draws by the date, so that all players get the same. Gives the last one drawn when none of ten is known.
template <class Test>
std::string drawnUntil(Test&& isKnown, const std::vector<std::string>& from, const char* key, DailyMission::Date date) {
    // Pilot and landscape each come with a key of their own. A draw picks by position, so a list
    // that grows or changes its order gives other results for the same day.
    PRNG& stream = DeterministicController::instance()->InitializeRandomForKeyWithDate(key, date, true);
    std::string drawn;
    // An empty list ends the loop at once, and the result is an empty text.
    for (int draw = 0; draw < 10 && !from.empty(); ++draw) {
        drawn = from[std::size_t(stream.Range(0, int(from.size())))];
        if (isKnown(drawn)) break;
    }
    return drawn;
}

}  // namespace

void DailyMissionController::AddDailyMission(Command& line) {
    const std::shared_ptr<DailyMission> parsed = parse(line);
    // emplace keeps what is already stored for that day, so of two lines with one date the first
    // wins, and the second changes neither the count nor the months.
    const bool isNew = parsed && dailyMissionsByDate.emplace(parsed->date, parsed).second;
    if (parsed && !isNew)
        engine::log::error("Could not add daily mission; exception: duplicate: that day has one already\n" +
                           parsed->tsvString());
    if (!isNew)
        return engine::log::warning((missionsText ? missionsText->placeOf(line.rawCommand) : "") +
                                    "this mission is left out");
    if (parsed->isCompleted()) ++completedDailyMissionCount;
    const std::chrono::year_month month = parsed->date.year() / parsed->date.month();
    // The search runs from the end, so lines in order of date find their month at the first look.
    if (std::find(allMonths.rbegin(), allMonths.rend(), month) == allMonths.rend()) allMonths.push_back(month);
}

std::shared_ptr<DailyMission> DailyMissionController::testMission() {
    // The command word goes in front so that the columns have the same indices as in a normal
    // line. Each call parses anew, and the result does not enter dailyMissionsByDate.
    return testMissionLine.empty() ? nullptr : parse(Command("dailymission\t" + testMissionLine));
}

std::shared_ptr<DailyMission> DailyMissionController::parse(const Command& line) {
    const auto refuse = [](const std::string& what) {
        engine::log::error("Could not parse daily mission " + what);
        return nullptr;
    };
    const auto time = parseLocalTime(line[1]);
    if (!time) return refuse("date: " + line[1]);
    const auto parsed = std::make_shared<DailyMission>();
    // The time of day is cut off, so 14:30 becomes the start of that day and can serve as the key
    // of the map. This must come before the replacements below, which draw by the date.
    parsed->date = Date(std::chrono::floor<std::chrono::days>(*time));
    const std::string& objectiveName = line[5];
    for (const Ref<Objective>& each : allObjectives)
        if (isCalled(*each, objectiveName)) parsed->objective = each;
    if (!parsed->objective) return refuse("objective: " + objectiveName);
    if (line.argCount() > 6) takeModifiers(*parsed, line[6]);
    parsed->pilot = line[2];
    parsed->terrain = line[3];
    parsed->quest = line[4];
    replaceUnknownPilot(*parsed);
    replaceUnknownTerrain(*parsed);
    return parsed;
}

void DailyMissionController::takeModifiers(DailyMission& parsed, const std::string& names) const {
    std::vector<std::string> pieces = split(replaced(names, ",", " "), ' ');
    // In "a, b" the comma and the space leave an empty piece between the names. It has to go, as
    // the test for a pack counts the pieces.
    std::erase(pieces, "");
    for (const Ref<GameModifierPack>& pack : allModifierPacks) {
        // A pack is looked for only when its name stands alone; beside other names it is passed
        // over.
        if (pieces.size() != 1 || !isCalled(*pack, pieces[0])) continue;
        parsed.modifierPack = pack;
        parsed.modifiers.insert(parsed.modifiers.end(), pack->modifiers.begin(), pack->modifiers.end());
    }
    // This also runs after a pack was found, so a modifier with the pack's name would join the
    // others. A name that matches nothing is dropped without a message.
    for (const std::string& piece : pieces)
        for (const Ref<GameModifier>& modifier : allModifiers)
            if (isCalled(*modifier, piece)) parsed.modifiers.push_back(modifier);
}

void DailyMissionController::replaceUnknownPilot(DailyMission& parsed) const {
    const SpecialCharacterController& roster = *SpecialCharacterController::instance();
    const auto isKnown = [&](const std::string& id) { return roster.getCharacterInfo(id) != nullptr; };
    if (isKnown(parsed.pilot)) return;
    parsed.pilot =
        drawnUntil(isKnown, ConfigurationController::instance()->allPilotsAllVersions, "pilotFallback", parsed.date);
    // Ten draws may all miss. Then the first character of the roster flies, and with an empty
    // roster the last draw stays.
    if (!isKnown(parsed.pilot) && !roster.orderedCharacters.empty())
        parsed.pilot = roster.orderedCharacters.front()->characterID;
}

void DailyMissionController::replaceUnknownTerrain(DailyMission& parsed) const {
    const auto isKnown = [](const std::string& table) {
        return LootDropTableController::instance().tableExists(table);
    };
    // A landscape is known when a loot table bears its name. There is no last resort as for the
    // pilot: an empty list leaves the line's own name, and ten misses leave the last one drawn.
    if (!isKnown(parsed.terrain) && !allTerrainIDs.empty())
        parsed.terrain = drawnUntil(isKnown, allTerrainIDs, "terrainFallback", parsed.date);
}

}  // namespace game
