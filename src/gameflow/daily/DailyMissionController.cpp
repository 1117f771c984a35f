/*
 * Fills the list of dated missions by running command lines after start-up, answers which mission
 * is being played and what a win brings, and controls the random streams. While a mission runs the
 * streams are seeded from its date, and some again for each further mission and wave; afterwards
 * they go back to unknown seeds. A DailyMission calls in here from its Start, Complete and End,
 * and the current mission must be set before its streams are seeded. Cleared months are worked out
 * from the completed days and kept in the player store.
 */
#include "gameflow/daily/DailyMissionController.h"

#include <algorithm>
#include <filesystem>

#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/EnvironmentController.h"
#include "config/SharedCommands.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/data/TextAsset.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/GameModifierPack.h"
#include "gameflow/daily/Objective.h"
#include "player/pickups/PowerupController.h"
#include "services/analytics/SegmentController.h"
#include "store/CloudTime.h"
#include "store/EconomyController.h"
#include "store/TimeText.h"

namespace game {

COMPONENT(DailyMissionController) {
    FIELD(missionsText);
    FIELD(allObjectives);
    FIELD(allModifiers);
    FIELD(allModifierPacks);
    FIELD_NAMING(allTerrainIDs, "landscape");
    FIELD(testMissionLine);
    FIELD(logPRNGdata);
    MESSAGE(bootstrap);
    MESSAGE(bootstrapDidComplete);
}

namespace {

// Both the seeding by date and the return to unknown seeds walk this list, so a stream added here
// gets both.
constexpr const char* randomKeysToInitialize[] = {"ObjectiveGoalSpawns", "PowerupSpawns",     "PowerupChoice",
                                                  "PowerupEnemyDrop",    "CollectableSpawns", "PowerupAutoDrops",
                                                  "MissionSelection",    "WaveSelection",     "EnemySpawns"};
constexpr const char* kMonthsClearedKey = "dailymissionmonthscleared";

// A list filled in beforehand is kept as it is; an empty one takes every asset of its type.
template <class T>
void takeAllIfEmpty(std::vector<Ref<T>>& list) {
    if (!list.empty()) return;
    for (const std::string& name : Assets::current().names(TypeOf<T>::info))
        list.push_back(Assets::current().get<T>(name));
}

}  // namespace

// Binds the command word to AddDailyMission, so that lines with this word can add missions.
const SharedWord dailyMissionWord("dailymission", &DailyMissionController::AddDailyMission);

void DailyMissionController::bootstrap() {
    ZDebug::Log("DailyMissionController starting up...");
    takeAllIfEmpty(allObjectives);
    takeAllIfEmpty(allModifiers);
    takeAllIfEmpty(allModifierPacks);
    NotificationServer::instance().addObserver(*this, Objective::OBJECTIVE_COMPLETE_NOTIFICATION,
                                               &DailyMissionController::CompleteObjective);
    ResetPRNGsToUnknownKeys();
}

void DailyMissionController::bootstrapDidComplete() {
    if (!missionsText) return;
    std::vector<std::string> lines = split(missionsText->text, '\n');
    // Drops only lines with the slashes at the very start; one indented by a space is still handed
    // on.
    std::erase_if(lines, [](const std::string& line) { return line.starts_with("//"); });
    CommandDispatch::execute(lines);
}

std::shared_ptr<DailyMission> DailyMissionController::missionOn(Date date) const {
    const auto found = dailyMissionsByDate.find(date);
    return found == dailyMissionsByDate.end() ? nullptr : found->second;
}

// --- The mission that is being played

bool DailyMissionController::isUnderWay() const {
    // The second half covers the time between setupMission, which sets both lastDailyMission and
    // the flag, and Start, which clears the flag.
    return currentDailyMission || (lastDailyMission && *GameController::delayStartingPlaylist);
}

bool DailyMissionController::ModifierIsActive(std::string_view name) const {
    return currentDailyMission && std::ranges::any_of(currentDailyMission->modifiers,
                                                      [&](const auto& modifier) { return modifier->name == name; });
}

// Each name is followed by a comma and a space, the last one too; without a mission the text is
// empty.
std::string DailyMissionController::activeModifiersString() const {
    std::string text;
    if (currentDailyMission)
        for (const Ref<GameModifier>& modifier : currentDailyMission->modifiers) text += modifier->name + ", ";
    return text;
}

void DailyMissionController::EndCurrentDailyMission() {
    // End moves currentDailyMission away, so it is empty afterwards and a second call does
    // nothing.
    if (currentDailyMission) currentDailyMission->End();
}

// --- What it brings

void DailyMissionController::CompleteObjective() {
    ZDebug::Log("Completed objective!");
    SegmentController::completedDailyMission();
}

int DailyMissionController::ticketBonusForDifficultyLevel(DifficultyLevel level) {
    // The amount above Easy, never below 0: with 50 for Easy, a level of 80 gives 30 and a level
    // of 40 gives 0.
    return std::max(0, EnvironmentController::intForKey("goldenTicketsToAward_" + nameOf(level)) -
                           EnvironmentController::intForKey("goldenTicketsToAward_Easy"));
}

int DailyMissionController::ticketsForAWin() const {
    constexpr int kWithGoldDoubler = 200;
    const Ref<PowerupController> pickups = findComponent<PowerupController>();
    const bool hasGoldDoubler = pickups && EconomyController::itemIsUnlocked(pickups->coinDoublerItemID + "_gold");
    // The doubler replaces the Easy amount, not the bonus. With 50 for Easy and 80 for the level,
    // a win brings 50 + 30 = 80, or 200 + 30 = 230 with the doubler.
    return (hasGoldDoubler ? kWithGoldDoubler : EnvironmentController::intForKey("goldenTicketsToAward_Easy")) +
           ticketBonusForDifficultyLevel(DifficultyController::instance()->currentDifficulty);
}

void DailyMissionController::CheckMonthsCleared() {
    int count = 0;
    for (const std::chrono::year_month month : allMonths) {
        const std::string item = "dailymissionmonthcleared" + std::to_string(int(month.year())) + '-' +
                                 std::to_string(unsigned(month.month()));
        // Not itemIsUnlocked, which in a demo is true of everything.
        if (!EconomyController::playerHasKey(item + "unlocked")) {
            // Days are looked at only while the month has no unlock key. A month that has one
            // counts at once, even if a mission is added to it later.
            if (!monthIsCleared(month)) continue;
            EconomyController::unlockItem(item);
        }
        ++count;
    }
    setClearedMonthCount(count);
}

bool DailyMissionController::monthIsCleared(std::chrono::year_month month) const {
    // Dates compare by year, month and day in turn, so day 31 serves as the upper end of short
    // months too: 31 February sorts before 1 March. With no missions in the range all_of is true,
    // so an empty month would count as cleared.
    return std::all_of(dailyMissionsByDate.lower_bound(month / 1), dailyMissionsByDate.upper_bound(month / 31),
                       [](const auto& day) { return day.second->isCompleted(); });
}

int DailyMissionController::clearedMonthCount() { return EconomyController::playerIntForKey(kMonthsClearedKey); }

void DailyMissionController::setClearedMonthCount(int count) {
    // Compared with the stored count before that is overwritten. One notification is posted
    // however many months were added, and none when the count stays the same.
    if (count > clearedMonthCount()) post(MONTH_CLEARED_NOTIFICATION);
    EconomyController::setPlayerIntForKey(kMonthsClearedKey, count);
}

bool DailyMissionController::hasPlayedDailyMission() {
    // Goes by the beginning of the key alone, whatever the date and the stored value.
    return std::ranges::any_of(EconomyController::instance()->allStateKeys(), [](const std::string& key) {
        return key.starts_with("dailymissioncompleted") || key.starts_with("dailymissionunlocked");
    });
}

// --- Chance

void DailyMissionController::InitialisePRNGsForDate(Date date) {
    missionStartTime = timeText(CloudTime::LocalNow());
    DeterministicController& streams = *DeterministicController::instance();
    streams.InitializeDefaultRandomWithDate(date);
    for (const char* key : randomKeysToInitialize) streams.InitializeRandomForKeyWithDate(key, date, true);
    // SetPRNGsForNextMission counts up before it seeds, so the first mission gets number 0.
    mission = -1;
    SetPRNGsForNextMission();
}

void DailyMissionController::SetPRNGsForNextMission() {
    if (!currentDailyMission) return;
    ++mission;
    // Waves start over with each mission. The first wave of the first mission is seeded with 0 and
    // 0, its second with 0 and 1, and the first wave of the next mission with 1 and 0.
    wave = -1;
    for (const char* key : {"WaveSelection", "PowerupChoice"}) reseed(key, {std::to_string(mission)});
}

void DailyMissionController::SetPRNGsForNextWave() {
    // The count goes up only inside the call, so waves outside a daily mission do not shift it.
    if (currentDailyMission) reseed("EnemySpawns", {std::to_string(mission), std::to_string(++wave)});
}

void DailyMissionController::ResetPRNGsToUnknownKeys() {
    ZDebug::LogRed("Resetting to unknown.....");
    DeterministicController& streams = *DeterministicController::instance();
    streams.InitializeDefaultRandomWithUnknownSeed();
    for (const char* key : randomKeysToInitialize) streams.InitializeRandomForKeyWithUnknownSeed(key);
}

// Reads the date from currentDailyMission, so callers must make sure there is one.
void DailyMissionController::reseed(const char* key, const std::vector<std::string>& counters) const {
    DeterministicController::instance()->InitializeRandomForKeyWithDate(key, currentDailyMission->date, true, counters);
}

void DailyMissionController::LogPRNGUse(const std::string& stream, std::uint64_t seed, const std::string& result) {
    logLines.push_back(std::string(12, ' ') + stream + ": " + std::to_string(seed) + "->" + result);
}

void DailyMissionController::SaveLogLines() const {
    if (!logPRNGdata) return;
    const std::filesystem::path folder = SystemHelper::documentFilePath("mission-logs");
    std::filesystem::create_directories(folder);
    std::string text;
    for (const std::string& line : logLines) text += line + '\n';
    // The name comes from the time of the last seeding by date, so saves during one mission share
    // a file name. The lines are not cleared here, and a later save writes the earlier ones again.
    SystemHelper::saveStringToFile(text, folder / (missionStartTime + ".dmlog"));
}

}  // namespace game
