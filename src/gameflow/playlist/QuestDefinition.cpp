/*
 * Plays a quest as a list of steps, each of which either yields missions or carries out a command.
 * restart() must come first, because it sets the counters that nextMission() relies on.
 * nextMission() then runs commands back to back until it reaches a mission step, lets that step
 * choose, and starts another pass over the list while repeats remain. The place in the quest lives
 * in the quest, but each step counts its own repeats. The rest measures progress, edits the list
 * and tests the choices without playing them.
 */
#include "gameflow/playlist/QuestDefinition.h"

#include <algorithm>
#include <span>
#include <utility>

#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/LootDropTableController.h"
#include "devtools/debug/DebugStatusController.h"
#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/GameController.h"
#include "gameflow/Newcomers.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/PlaylistController.h"
#include "ui/language/LocalizationController.h"

namespace game {

// Mission steps and command steps share this record, and isCommand decides which kind a step is.
// Some fields serve two commands: statusBanner is a text key or a panel name, and the powerup
// interval also times the dropping of collectables.
RECORD(MissionList) {
    FIELD(repeatCount);
    FIELD(listType);
    FIELD_NAMING(missions, "mission");
    FIELD_NAMING(lootTable, "table of missions");
    FIELD(tags);
    FIELD(useTerrainTag);
    FIELD(chunkedCounter);
    FIELD(isCommand);
    FIELD(commandType);
    FIELD_NAMING(command, "command");
    FIELD(commandWaitTime);
    FIELD_NAMING(coinDropTable, "loot table");
    FIELD_NAMING(powerupDropTable, "loot table");
    FIELD_NAMING(statusBanner, "text or panel");
    FIELD(notification);
    FIELD_NAMING(questName, "quest");
    FIELD(powerupDropInterval);
    FIELD(powerupDropIntervalRandomness);
}

// A negative missionCount plays all the steps, while repeatCount is the number of passes. The
// position within the quest is not listed here, since restart() sets it anew.
ASSET(QuestDefinition) {
    BASE(TaggedContent);
    FIELD(missionLists);
    FIELD(missionCount);
    FIELD(repeatCount);
    FIELD(robots);
    FIELD(animals);
    FIELD(food);
    FIELD(testQuest);
    FIELD(enemyTags);
    FIELD(objectiveConstraints);
}

// --- Steps

Ref<MissionDefinition> MissionList::chooseMission(PlaylistController& playlist, QuestDefinition& quest,
                                                  bool isValidation) {
    // Counts even when no mission is found, so a step without a match still uses up its repeats
    // and the quest moves on.
    ++missionCounter;
    // Validation must leave this alone, as completionPercent() is worked out from it.
    if (!isValidation) ++quest.repeatMIndex;
    if (isCommand) return {};

    LootDropTableController& loot = LootDropTableController::instance();
    const char* const key = MISSION_SELECTION_RANDOM_KEY;
    PRNG& stream = DeterministicController::instance()->RandomForKey(key);
    const auto withTags = [&](std::vector<std::string> wanted) {
        // The tags come in by value, so adding the terrain tag does not change the step's own
        // list.
        if (useTerrainTag) wanted.push_back(GameController::instance()->currentTerrainTag());
        return drawWithTags(playlist.missionsForCurrentQuest(), wanted, stream);
    };
    const int counter = playlist.valueForCountType(chunkedCounter);
    switch (listType) {
        case MultiListType::list:
            return missions.empty() ? nullptr : playlist.missionWithName(drawOne(missions, stream));
        case MultiListType::lootTable:
            return playlist.missionWithName(loot.dropLoot(lootTable, key));
        case MultiListType::lootBag:
            return playlist.missionWithName(Newcomers::drawOne([&] { return loot.dropLootFromBag(lootTable, key); }));
        case MultiListType::tags:
            return withTags(tags);
        case MultiListType::chunkedLootTable:
            // What the table gives here is a comma-separated list of tags, not a mission name:
            // "a,b" asks for the tags a and b.
            return withTags(split(loot.dropChunkedLoot(lootTable, counter, key), ','));
        case MultiListType::chunkedLootBag:
            return withTags(split(loot.dropChunkedLootFromBag(lootTable, counter, key), ','));
    }
    // Reached only for a list type that has no case above.
    return playlist.startMission();
}

void MissionList::executeCommand(PlaylistController& playlist) const {
    const Ref<GameController> game = GameController::instance();
    using enum QuestCommandBlockType;
    switch (commandType) {
        case raw:
            if (!command.empty()) CommandDispatch::splitAndExecute(command);
            return;
        case lootChange:
            CommandDispatch::execute("setconfig\tpowerup drop loot table\t" + powerupDropTable);
            CommandDispatch::execute("setconfig\tcoin drop loot table\t" + coinDropTable);
            return ZDebug::Log("[QUEST] Change loot table");
        case dropPowerupOnEnemy:
            post("MarkNextEnemyForPowerupNotification");
            return ZDebug::Log("[QUEST] Mark Next Enemy for Powerup");
        case dropPowerupInScene:
            post("SpawnPowerupNotification");
            return ZDebug::Log("[QUEST] Spawn Powerup In Scene");
        case showStatusBanner:
            ZDebug::Log("[QUEST] Show Banner: ", statusBanner);
            return post("ShowStatusBannerNotification", LocalizationController::stringForKey(statusBanner));
        case forceGameOver:
            ZDebug::Log("[QUEST] Force game over");
            return CommandDispatch::execute("endplayer");
        case postNotification:
            ZDebug::Log("[QUEST] Post notification: ", notification);
            return post(notification);
        case autoDropPowerups:
            ZDebug::Log("[QUEST] Starting the auto drop powerups");
            return playlist.startPowerupAutoDropper(powerupDropInterval, powerupDropIntervalRandomness);
        case showPanel:
            ZDebug::Log("[QUEST] Showing Panel ", statusBanner);
            return game->showPanelWithName(statusBanner, 0.1f);
        case hidePanel:
            ZDebug::Log("[QUEST] Hiding Panel ", statusBanner);
            return game->hidePanelWithName(statusBanner);
        case startNewQuest:
            post("StartNewQuestNotification");
            return ZDebug::Log("[QUEST] Start New Quest");
        case startNewQuestByName:
            post("StartNewQuestByNameNotification", questName);
            return ZDebug::Log("[QUEST] Start New Quest By Name : ", questName);
        case dropCollectableOnEnemy:
            post("MarkNextEnemyForCollectableNotification");
            return ZDebug::Log("[QUEST] Mark Next Enemy for Collectable");
        case dropCollectableInScene:
            post("SpawnCollectableNotification");
            return ZDebug::Log("[QUEST] Spawn Collectable In Scene");
        case autoDropCollectables:
            ZDebug::Log("[QUEST] Starting the auto drop collectables");
            return playlist.startCollectableAutoDropper(powerupDropInterval, powerupDropIntervalRandomness);
    }
}

std::string MissionList::description() const {
    std::string text = " type:" + nameOf(listType);
    if (listType == MultiListType::tags) return text + SystemHelper::listToString(tags);
    return text + (listType == MultiListType::list ? SystemHelper::listToString(missions) : lootTable);
}

std::string MissionList::dumpToString() const { return "subQuest\tcommand:" + trueOrFalse(isCommand) + "\t"; }

// --- The quest

void QuestDefinition::restart() {
    ZDebug::Log("[QUEST] Quest did start: ", name);
    if (DebugStatusController::isFed()) DebugStatusController::pushConsoleMisc("[QUEST] Start: " + name);
    repeatMIndex = missionIndex = 0;
    // Counts down the passes, including the first one.
    repeatIndex = repeatCount;
    // Starts at 1, not 0, because nextMission() compares it before chooseMission() raises it.
    for (MissionList& step : missionLists) step.missionCounter = 1;
    // Drawn once here and kept through the repeats, since beginNextPass() does not draw again.
    currentTheme = randomTheme();
}

QuestTheme QuestDefinition::randomTheme() const {
    std::vector<QuestTheme> themes;
    if (robots) themes.push_back(QuestTheme::bots);
    if (animals) themes.push_back(QuestTheme::animals);
    if (food) themes.push_back(QuestTheme::food);
    return SystemHelper::randomElement(themes);  // animals, when there is none
}

// With 5 steps, a missionCount of 3 gives 3, while 8 or -1 gives 5. The result never exceeds the
// list, so it is a safe bound for indexing.
int QuestDefinition::stepCount() const {
    const int there = int(missionLists.size());
    return missionCount < 0 ? there : std::min(missionCount, there);
}

// With a repeatCount of 3, repeatIndex goes 3, 2, 1, 0: two calls return true and the third ends
// the quest, which makes three passes. A repeatCount of 0 or 1 gives a single pass.
bool QuestDefinition::beginNextPass(PlaylistController& playlist) {
    repeatMIndex = missionIndex = 0;
    if (--repeatIndex <= 0) return false;
    for (MissionList& step : missionLists) step.missionCounter = 1;
    // A repeat counts as a further quest in the playlist's total.
    ++playlist.questCount;
    ZDebug::Log("Quest will repeat: ", name);
    post("QuestCompleted");
    return true;
}

Ref<MissionDefinition> QuestDefinition::nextMission(PlaylistController& playlist) {
    for (;;) {
        // The check for no steps comes first: otherwise a pass could begin on an empty list and
        // the index below would be out of range.
        if (stepCount() == 0 || (missionIndex >= stepCount() && !beginNextPass(playlist))) return {};
        MissionList& step = missionLists[std::size_t(missionIndex)];
        if (!step.isCommand) {
            // For a repeatCount of 3 the counter reads 1, 2, 3 on successive calls, and the third
            // moves the index on, so the step gives three missions. A repeatCount of 0 still gives
            // one.
            if (step.missionCounter >= step.repeatCount) {
                ZDebug::Log("[QUEST] This is the last run of chunk: ", missionIndex);
                ++missionIndex;
            }
            return step.chooseMission(playlist, *this, false);
        }
        // Moves on before the command runs, because the command may restart this very quest; a
        // later increment would then skip its first step.
        ++missionIndex;
        const int before = playlist.course;
        step.executeCommand(playlist);
        // The command started another quest or ended the run, so the remaining steps must not be
        // played.
        if (playlist.course != before) return {};
    }
}

// Covers the current pass only and skips commands. Steps repeating 3 and 2 times total 5: the
// first mission gives 0, the third 2/4 = 0.5, the fifth 1. A total of 1 or less gives 0, which
// avoids dividing by zero.
float QuestDefinition::completionPercent() const {
    int total = 0;
    for (const MissionList& step : std::span(missionLists).first(std::size_t(stepCount())))
        if (!step.isCommand) total += std::max(step.repeatCount, 1);
    return total > 1 ? clamp01(float(repeatMIndex - 1) / float(total - 1)) : 0;
}

// --- Editing

void QuestDefinition::adjustMissionCount(int count) {
    missionCount = std::max(count, 0);
    // Shrinking drops steps from the end, and growing adds default ones.
    missionLists.resize(std::size_t(missionCount));
}

void QuestDefinition::insertNewAt(int index) {
    // An index equal to the size appends. Any other index outside the list adds nothing, yet
    // missionCount is still set to the full length.
    if (index >= 0 && index <= int(missionLists.size())) missionLists.emplace(missionLists.begin() + index);
    missionCount = int(missionLists.size());
}

void QuestDefinition::removeAt(int index) {
    if (index >= 0 && index < int(missionLists.size())) missionLists.erase(missionLists.begin() + index);
    missionCount = int(missionLists.size());
}

// --- Checking the content

void QuestDefinition::validate(PlaylistController& playlist) {
    // The theme and the missions are drawn at random, so a single pass would test only one outcome
    // per step. The passes also raise the step counters, which restart() sets back.
    for (int i = 0; i < 500; ++i) validationPass(playlist);
}

void QuestDefinition::validationPass(PlaylistController& playlist) {
    currentTheme = randomTheme();
    // The steps choose among the missions of the current quest's theme.
    const Ref<QuestDefinition> played = std::exchange(playlist.currentQuest, this);
    for (std::size_t i = 0; i < missionLists.size(); ++i) {
        MissionList& step = missionLists[i];
        // A command step chooses no mission and would be reported as an error.
        if (step.isCommand) continue;
        if (const Ref<MissionDefinition> mission = step.chooseMission(playlist, *this, true))
            mission->validationPass(playlist, this);
        else
            playlist.addValidationError(
                this, "Cannot Find Mission: MissionIndex: " + std::to_string(i) + " " + step.description());
    }
    // Put back only after the missions have been checked too, so they also see this quest as the
    // current one.
    playlist.currentQuest = played;
}

}  // namespace game
