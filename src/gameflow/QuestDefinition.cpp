/*
 * Leads through the steps of a quest, which are either missions or commands. `restart` sets the
 * counters, and each call of `nextMission` runs the commands in its way until it meets a step that
 * gives a mission. When the steps are used up, `beginNextPass` starts them over as often as the
 * quest repeats. Missions are chosen by name, loot table or tags, much as missions choose their
 * waves. Validation makes the same choices many times without playing them.
 */
#include "gameflow/QuestDefinition.h"

#include <algorithm>

#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/LootDropTableController.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "foundation/SystemHelper.h"
#include "foundation/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/MissionDefinition.h"
#include "gameflow/PlaylistController.h"
#include "ui/LocalizationController.h"

namespace game {

// `isCommand` splits the fields: a command goes by `commandType` and the fields which that type
// reads, a mission step by `listType` and its sources.
RECORD(MissionList) {
    FIELD(repeatCount);
    FIELD(listType);
    FIELD(missions);
    FIELD(lootTable);
    FIELD(tags);
    FIELD(chunkedCounter);
    FIELD(isCommand);
    FIELD(commandType);
    FIELD(command);
    FIELD(coinDropTable);
    FIELD(powerupDropTable);
    FIELD(statusBanner);
    FIELD(notification);
    FIELD(questName);
    FIELD(powerupDropInterval);
    FIELD(powerupDropIntervalRandomness);
}

ASSET(QuestDefinition) {
    FIELD(tags);
    FIELD(missionLists);
    FIELD(repeatCount);
    FIELD(robots);
    FIELD(animals);
    FIELD(food);
}

namespace {
// An empty wish is met by any tags, so a step that asks for no tags may draw any mission of the
// quest.
bool holdsAll(const std::vector<std::string>& tags, const std::vector<std::string>& wanted) {
    return std::ranges::all_of(wanted, [&](const std::string& tag) { return std::ranges::find(tags, tag) != tags.end(); });
}
}  // namespace

// --- Steps

Ref<MissionDefinition> MissionList::chooseMission(PlaylistController& playlist, QuestDefinition& quest, bool isValidation) {
    // Counts the runs of this step in the current pass. It starts at 1, and `nextMission` has
    // compared it with `repeatCount` before it gets here.
    ++missionCounter;
    // Progress through the quest, read by `completionPercent`; a validation must not move it.
    if (!isValidation) ++quest.repeatMIndex;
    if (isCommand) return {};

    LootDropTableController& loot = LootDropTableController::instance();
    const char* const stream = MISSION_SELECTION_RANDOM_KEY;
    // Must not be asked with a count of 0, so each use is guarded by a test for an empty list.
    const auto anyIndex = [&](std::size_t count) {
        return std::size_t(DeterministicController::instance()->RandomForKey(stream).Range(0, int(count)));
    };
    const auto withTags = [&](const std::vector<std::string>& wanted) -> Ref<MissionDefinition> {
        std::vector<Ref<MissionDefinition>> matching;
        for (const Ref<MissionDefinition>& mission : playlist.missionsForCurrentQuest())
            if (holdsAll(mission->tags, wanted)) matching.push_back(mission);
        return matching.empty() ? Ref<MissionDefinition>() : matching[anyIndex(matching.size())];
    };
    const int counter = playlist.valueForCountType(chunkedCounter);
    switch (listType) {
        case MultiListType::list:
            return missions.empty() ? Ref<MissionDefinition>() : playlist.missionWithName(missions[anyIndex(missions.size())]);
        case MultiListType::lootTable: return playlist.missionWithName(loot.dropLoot(lootTable, stream));
        case MultiListType::lootBag: return playlist.missionWithName(loot.dropLootFromBag(lootTable, stream));
        case MultiListType::tags: return withTags(tags);
        // The drop is a list of tags with commas, and a mission needs all of them: "a,b" does not
        // match one that has only "a".
        case MultiListType::chunkedLootTable: return withTags(split(loot.dropChunkedLoot(lootTable, counter, stream), ','));
        case MultiListType::chunkedLootBag: return withTags(split(loot.dropChunkedLootFromBag(lootTable, counter, stream), ','));
    }
    // Reached only with a list type that is none of those above.
    return playlist.startMission();
}

// Some commands act at once, others only post a notification and leave the work to whoever
// listens. One that changes the playlist's course makes `nextMission` stop after it.
void MissionList::executeCommand(PlaylistController& playlist) const {
    const auto post = [](const std::string& name, const Value& payload = {}) {
        NotificationServer::instance().postNotification(name, payload);
    };
    const Ref<GameController> game = GameController::instance();
    using enum QuestCommandBlockType;
    switch (commandType) {
        case raw:
            if (!command.empty()) CommandDispatch::splitAndExecute(command);
            return;
        case lootChange:
            // Words of a command are parted by tabs, since the names of these settings hold
            // spaces.
            CommandDispatch::execute("setconfig\tpowerup drop loot table\t" + powerupDropTable);
            CommandDispatch::execute("setconfig\tcoin drop loot table\t" + coinDropTable);
            return ZDebug::Log("[QUEST] Change loot table");
        case dropPowerupOnEnemy: post("MarkNextEnemyForPowerupNotification"); return ZDebug::Log("[QUEST] Mark Next Enemy for Powerup");
        case dropPowerupInScene: post("SpawnPowerupNotification"); return ZDebug::Log("[QUEST] Spawn Powerup In Scene");
        case showStatusBanner:
            ZDebug::Log("[QUEST] Show Banner: " + statusBanner);
            return post("ShowStatusBannerNotification", LocalizationController::stringForKey(statusBanner));
        case forceGameOver: ZDebug::Log("[QUEST] Force game over"); return CommandDispatch::execute("endplayer");
        case postNotification: ZDebug::Log("[QUEST] Post notification: " + notification); return post(notification);
        case autoDropPowerups:
            ZDebug::Log("[QUEST] Starting the auto drop powerups");
            return playlist.startPowerupAutoDropper(powerupDropInterval, powerupDropIntervalRandomness);
        // Panels have no field of their own: `statusBanner` holds the name of the panel here and
        // when it is hidden.
        case showPanel: ZDebug::Log("[QUEST] Showing Panel " + statusBanner); return game->showPanelWithName(statusBanner, 0.1f);
        case hidePanel: ZDebug::Log("[QUEST] Hiding Panel " + statusBanner); return game->hidePanelWithName(statusBanner);
        case startNewQuest: post("StartNewQuestNotification"); return ZDebug::Log("[QUEST] Start New Quest");
        case startNewQuestByName:
            post("StartNewQuestByNameNotification", questName);
            return ZDebug::Log("[QUEST] Start New Quest By Name : " + questName);
        case dropCollectableOnEnemy:
            post("MarkNextEnemyForCollectableNotification");
            return ZDebug::Log("[QUEST] Mark Next Enemy for Collectable");
        case dropCollectableInScene: post("SpawnCollectableNotification"); return ZDebug::Log("[QUEST] Spawn Collectable In Scene");
        case autoDropCollectables:
            ZDebug::Log("[QUEST] Starting the auto drop collectables");
            // Shares the interval and its randomness with the powerup dropper.
            return playlist.startCollectableAutoDropper(powerupDropInterval, powerupDropIntervalRandomness);
    }
}

std::string MissionList::description() const {
    std::string text = " type:" + nameOf(listType);
    if (listType == MultiListType::tags) return text + SystemHelper::listToString(tags);
    return text + (listType == MultiListType::list ? SystemHelper::listToString(missions) : lootTable);
}

std::string MissionList::dumpToString() const { return std::string("subQuest\tcommand:") + (isCommand ? "True" : "False") + "\t"; }

// --- The quest

void QuestDefinition::restart() {
    // Needed before the first `nextMission`, which relies on these counters. `repeatIndex` counts
    // down from here, while each step counts up from 1.
    ZDebug::Log("[QUEST] Quest did start: " + name);
    repeatMIndex = missionIndex = 0;
    repeatIndex = repeatCount;
    for (MissionList& step : missionLists) step.missionCounter = 1;
    currentTheme = randomTheme();
}

QuestTheme QuestDefinition::randomTheme() const {
    std::vector<QuestTheme> themes;
    if (robots) themes.push_back(QuestTheme::bots);
    if (animals) themes.push_back(QuestTheme::animals);
    if (food) themes.push_back(QuestTheme::food);
    return SystemHelper::randomElement(themes);  // animals, when there is none
}

// With a `repeatCount` of 3 the countdown goes 2, 1, 0: two more passes begin and the third call
// ends the quest. A count of 0 or 1 gives a single pass.
bool QuestDefinition::beginNextPass(PlaylistController& playlist) {
    repeatMIndex = missionIndex = 0;
    if (--repeatIndex <= 0) return false;
    // Without this the steps would keep their full counters and each run only once in the new
    // pass.
    for (MissionList& step : missionLists) step.missionCounter = 1;
    ++playlist.questCount;
    ZDebug::Log("Quest will repeat: " + name);
    // Posted here only when another pass follows; the end of the last one shows as null from
    // `nextMission`.
    NotificationServer::instance().postNotification("QuestCompleted");
    return true;
}

// Null means that the quest is over or that a command has changed the course.
Ref<MissionDefinition> QuestDefinition::nextMission(PlaylistController& playlist) {
    for (;;) {
        if (missionIndex >= int(missionLists.size()) && !beginNextPass(playlist)) return {};
        // A quest without steps may still have passes left, and then there would be no step to
        // take below.
        if (missionLists.empty()) return {};
        MissionList& step = missionLists[std::size_t(missionIndex)];
        if (!step.isCommand) {
            // With a `repeatCount` of 3 the counter is 1, 2 and 3 at the three runs, and the index
            // moves on at the third. `step` still refers to the old step, so that one makes the
            // choice. A count of 0 also runs once.
            if (step.missionCounter >= step.repeatCount) {
                ZDebug::Log("[QUEST] This is the last run of chunk: " + std::to_string(missionIndex));
                ++missionIndex;
            }
            return step.chooseMission(playlist, *this, false);
        }
        // Moved on before the command runs: if the command restarts this quest, the index it sets
        // to 0 must not be raised afterwards.
        ++missionIndex;
        const int before = playlist.course;
        step.executeCommand(playlist);
        // The playlist has turned to something else, so this quest must not hand out another
        // mission.
        if (playlist.course != before) return {};
    }
}

// A fraction, not a percentage. The mission being played is not done yet, hence the 1 taken off:
// with steps of 2 and 3 runs the third mission gives 2 / 4 = 0.5 and the fifth gives 1. Commands
// do not count, and a single mission stays at 0.
float QuestDefinition::completionPercent() const {
    int total = 0;
    for (const MissionList& step : missionLists)
        if (!step.isCommand) total += step.repeatCount;
    return total > 1 ? float(repeatMIndex - 1) / float(total - 1) : 0;
}

bool QuestDefinition::matchesTag(const std::string& tag) const { return holdsAll(tags, {tag}); }
bool QuestDefinition::matchesTags(const std::vector<std::string>& wanted) const { return holdsAll(tags, wanted); }

// Replaces all tags by the parts of the name: "Forest_Boss" becomes "forest" and "boss".
void QuestDefinition::updateName(const std::string& newName) {
    name = newName;
    tags = split(lowered(newName), '_');
}

void QuestDefinition::validate(PlaylistController& playlist) {
    // Each pass sees only one random draw for each step, so many are needed to come upon a rare
    // entry that names nothing.
    for (int i = 0; i < 500; ++i) validationPass(playlist);
}

void QuestDefinition::validationPass(PlaylistController& playlist) {
    // Drawn anew in each pass, so that the checks meet different themes.
    currentTheme = randomTheme();
    for (std::size_t i = 0; i < missionLists.size(); ++i) {
        if (missionLists[i].isCommand) continue;
        // The flag spares the quest's progress, but the step's own counter still rises; `restart`
        // sets it back to 1.
        if (const Ref<MissionDefinition> mission = missionLists[i].chooseMission(playlist, *this, true))
            mission->validationPass(playlist, this);
        else
            playlist.addValidationError(this, "Cannot Find Mission: MissionIndex: " + std::to_string(i) + " " + missionLists[i].description());
    }
}

}  // namespace game
