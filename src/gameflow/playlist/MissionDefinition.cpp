/*
 * Plays the slots of a mission one after another and reports to its caller when the last is over.
 * playWave() is the hub: it runs a slot's command or draws its wave, and hands on a callback that
 * plays the next index, so the mission advances by callbacks and not by a loop. The last wave and
 * its index are remembered on the mission itself, which lets continueMission() resume after a game
 * over. The playlist's course number tells whether a command has led the run elsewhere. The rest
 * describes, checks and edits the slots.
 */
#include "gameflow/playlist/MissionDefinition.h"

#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/LootDropTableController.h"
#include "enemies/waves/WaveDefinition.h"
#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/Objective.h"
#include "gameflow/daily/ObjectiveController.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/MovementTouchControl.h"
#include "player/PlayerController.h"

namespace game {

RECORD(WaveList) {
    WAVE_END_TRIGGER_FIELDS();
    FIELD(listType);
    FIELD_NAMING(waves, "wave");
    FIELD_NAMING(lootTable, "table of waves");
    FIELD(tags);
    FIELD_NAMING(command, "command");
    FIELD(commandWaitTime);
    FIELD(waitsForPlayer);
    FIELD(chunkedCounter);
}

ASSET(MissionDefinition) {
    BASE(TaggedContent);
    FIELD(waveGroups);
    FIELD(waveCount);
    FIELD_NAMING(missionCompleteCommand, "command");
    FIELD_NAMING(missionFailCommand, "command");
    FIELD(pickNextMissionFromSameGroup);
    FIELD(nextMissionlistType);
    FIELD(nextMissionTags);
    FIELD_NAMING(nextMissionList, "mission");
    FIELD_NAMING(nextMissionLootTable, "table of missions");
}

// --- Slots

Ref<WaveDefinition> WaveList::chooseWave(PlaylistController& playlist) const {
    LootDropTableController& loot = LootDropTableController::instance();
    const char* const key = WAVE_SELECTION_RANDOM_KEY;
    // The draws of a slot share one keyed random stream, apart from the general one, so other
    // random events do not shift the choice of waves.
    PRNG& stream = DeterministicController::instance()->RandomForKey(key);
    const auto withTags = [&](const std::vector<std::string>& wanted) {
        return drawWithTags(playlist.allWaves(), wanted, stream);
    };
    const int counter = playlist.valueForCountType(chunkedCounter);
    switch (listType) {
        case MissionWaveType::list:
            // An empty list yields no wave; playWave() then logs the slot and skips it.
            return waves.empty() ? nullptr : playlist.waveWithName(drawOne(waves, stream));
        case MissionWaveType::lootTable:
            return playlist.waveWithName(loot.dropLoot(lootTable, key));
        case MissionWaveType::lootBag:
            return playlist.waveWithName(loot.dropLootFromBag(lootTable, key));
        case MissionWaveType::tags:
            return withTags(tags);
        case MissionWaveType::chunkedLootTable:
            // A chunked table yields tags and not the name of a wave: a drop of "air,fast" asks
            // for a wave with the tags "air" and "fast". The counter tells the table how far the
            // run has come.
            return withTags(split(loot.dropChunkedLoot(lootTable, counter, key), ','));
        case MissionWaveType::chunkedLootBag:
            return withTags(split(loot.dropChunkedLootFromBag(lootTable, counter, key), ','));
        case MissionWaveType::command:
            break;
    }
    return {};
}

// Assigning through the base copies the end conditions alone and leaves the rest of the wave as it
// is. The wave object itself is changed, so this has to be done again before each play: another
// slot may have used the same wave with other conditions.
void WaveList::setWaveExitTrigger(WaveDefinition& wave) const { static_cast<WaveEndTrigger&>(wave) = *this; }

std::string WaveList::description() const {
    const std::string text = " type:" + nameOf(listType) + " ";
    switch (listType) {
        case MissionWaveType::list:
            return text + SystemHelper::listToString(waves);
        case MissionWaveType::tags:
            return text + SystemHelper::listToString(tags);
        case MissionWaveType::command:
            return text + command;
        case MissionWaveType::chunkedLootTable:
        case MissionWaveType::chunkedLootBag:
            return text + lootTable + SystemHelper::listToString(tags);
        default:
            return text + lootTable;
    }
}

std::string WaveList::dumpToString() const {
    const auto twoDecimals = [](float number) {
        char text[32];
        std::snprintf(text, sizeof text, "%.2f", double(number));
        return std::string(text);
    };
    std::string text;
    // A command has no end condition, so its line stops after the waiting time.
    if (listType == MissionWaveType::command)
        return "command\t[" + trimmed(command) + "]\t" + twoDecimals(commandWaitTime);
    if (listType == MissionWaveType::list) text = "list\t" + (waves.empty() ? "" : waves[0]) + "\t";
    if (listType == MissionWaveType::lootTable) text = "lootTable\t" + lootTable + "\t";
    if (listType == MissionWaveType::tags) text = "tags\t" + SystemHelper::listToString(tags) + "\t";
    text += nameOf(waveEndTriggerType) + "\t";
    switch (waveEndTriggerType) {
        case WaveEndTriggerType::lessThanHealth:
            text += twoDecimals(minimumHealth);
            break;
        case WaveEndTriggerType::lessThanUnits:
            text += std::to_string(minimumUnits);
            break;
        case WaveEndTriggerType::timedWave:
            text += twoDecimals(waveTime);
            break;
    }
    text += '\t';
    // The list appends single characters: "F-I" and a tab stand for a forced exit, no shortcut and
    // no time limit. A limit below 0 means none, and its column is then left out.
    text += {forceExit ? 'F' : '-', shortcutWaveTimeForZeroEnemies ? 'S' : '-', maxWaveTime < 0 ? 'I' : '-', '\t'};
    return maxWaveTime < 0 ? text : text + toText(maxWaveTime) + "\t";
}

// --- The mission

int MissionDefinition::slotCount() const {
    const int there = int(waveGroups.size());
    // With five slots, a count of 3 plays three, 8 plays five and -1 plays five, so an index below
    // the result is always a valid slot.
    return waveCount < 0 ? there : std::min(waveCount, there);
}

void MissionDefinition::takeUp(PlaylistController& playlist, std::function<void()> completion) {
    missionIsActive = true;
    missionCompletion = std::move(completion);
    myController = playlist;
}

void MissionDefinition::playMission(PlaylistController& playlist, std::function<void()> completion) {
    takeUp(playlist, std::move(completion));
    // Forgetting the last wave matters because the same mission object can be played again; a
    // continue before its first wave would otherwise resume a wave of the earlier pass.
    lastWavePlayed = nullptr;
    lastIndexPlayed = -1;
    playWave(0);
}

/// A player who has a finger or a key down need not wait.
static Routine awaitPlayer(std::function<void()> next) {
    while (!GameController::instance()->player->playerMovement->isSteered()) co_await nextFrame();
    next();
}

void MissionDefinition::playWave(int index) {
    if (index >= slotCount()) {
        // The completion is copied before the call, because it may start this same mission again,
        // and takeUp() would then replace the stored function while it is running.
        const auto completion = missionCompletion;
        return completion();
    }
    const WaveList& slot = waveGroups[std::size_t(index)];
    // The callback holds a reference to the mission, so the mission lives until the wave has
    // ended.
    const auto playNext = [self = Ref(this), index] { self->playWave(index + 1); };
    if (slot.listType == MissionWaveType::command) {
        const int before = myController->course;
        CommandDispatch::splitAndExecute(slot.command);
        // The command may have ended the run or begun another quest. Going on here would play this
        // mission beside the new one.
        if (myController->course != before) return;
        const auto goOn = [playNext, controller = myController, waits = slot.waitsForPlayer] {
            // Waiting for the player begins after the command's own waiting time, not together
            // with it.
            waits ? void(controller->run(awaitPlayer(playNext))) : playNext();
        };
        afterPlay(*myController, slot.commandWaitTime, goOn);
        return;
    }
    lastWavePlayed = slot.chooseWave(*myController);
    // The index is kept even if no wave was found, so that a continue goes on behind the skipped
    // slot. Commands do not touch it: a continue during a command resumes the wave before it.
    lastIndexPlayed = index;
    if (!lastWavePlayed) {
        ZDebug::LogRed("NULL WAVE! AGH! ", slot.description(), "SKIPPING THIS WAVE!");
        return playNext();
    }
    slot.setWaveExitTrigger(*lastWavePlayed);
    // The counter rises after the choice, so a slot that goes by the wave count sees the waves
    // before its own, while the wave itself plays with the new count.
    ++myController->waveCount;
    // The random streams move on after the wave has been drawn and before it plays.
    if (const Ref<DailyMissionController> daily = DailyMissionController::instance()) daily->SetPRNGsForNextWave();
    lastWavePlayed->play(*myController, playNext);
}

void MissionDefinition::continueMission(PlaylistController& playlist, std::function<void()> completion) {
    takeUp(playlist, std::move(completion));
    // After a game over in the wave at index 2, that wave is continued and index 3 follows. Before
    // the first wave the index is -1, so the mission starts from slot 0, commands included.
    const int next = lastIndexPlayed + 1;
    if (lastWavePlayed)
        lastWavePlayed->continueWave(playlist, [self = Ref(this), next] { self->playWave(next); });
    else
        playWave(next);
}

void MissionDefinition::missionCompleted() {
    if (missionCompleteCommand.empty()) return;
    ZDebug::Log("missionCompleted calling command ", missionCompleteCommand);
    // Where the boss was all that had to be beaten, no next level is announced.
    const Ref<ObjectiveController> goals = findComponent<ObjectiveController>();
    const Ref<Objective> objective = goals ? goals->currentObjective : nullptr;
    if (objective && objective->scoringType == ScoringType::DefeatWave &&
        lowered(missionCompleteCommand).ends_with("boss_kill_success"))
        return ZDebug::Log("Aborted showing next level status in defeat wave objective");
    CommandDispatch::splitAndExecute(missionCompleteCommand);
}

void MissionDefinition::missionFailed() {
    if (!missionFailCommand.empty()) CommandDispatch::splitAndExecute(missionFailCommand);
}

float MissionDefinition::missionCompletionPercent() const {
    // The result is a fraction and counts the slots before the last wave: index 2 of four slots
    // gives 0.5. It stays below 1 even during the last wave.
    return lastIndexPlayed < 0 || slotCount() == 0 ? 0 : float(lastIndexPlayed) / float(slotCount());
}

void MissionDefinition::validationPass(PlaylistController& playlist, QuestDefinition* quest) {
    for (std::size_t i = 0; i < waveGroups.size(); ++i) {
        if (waveGroups[i].listType == MissionWaveType::command) continue;
        // Slots are checked by drawing from them as in play, so for a random slot one pass sees
        // just the wave it happened to draw.
        if (const Ref<WaveDefinition> wave = waveGroups[i].chooseWave(playlist))
            wave->validationPass(playlist, quest, this);
        else
            playlist.addValidationError(
                quest, this, "Cannot Find Wave: WaveIndex: " + std::to_string(i) + " " + waveGroups[i].description());
    }
}

// --- Editing

void MissionDefinition::adjustWaveCount(int count) {
    // A count below 0 becomes 0 here and removes all slots. A smaller count drops slots from the
    // end with their content; a larger one appends slots with default values.
    waveCount = std::max(count, 0);
    waveGroups.resize(std::size_t(waveCount));
}

WaveList* MissionDefinition::slotToEdit(int index) {
    constexpr int kSlotsOfANewMission = 5;
    // A mission without slots and with a count of -1 gets five; a count of 3 gives three. With a
    // count of 0 it stays empty, and the caller gets null. The pointer returned is good until the
    // slots are resized.
    if (waveGroups.empty()) adjustWaveCount(waveCount < 0 ? kSlotsOfANewMission : waveCount);
    return index >= 0 && index < int(waveGroups.size()) ? &waveGroups[std::size_t(index)] : nullptr;
}

void MissionDefinition::setItemsFromText(std::vector<std::string>& items, std::string_view text) {
    items = split(text, '\n');
    // Blank lines are dropped, among them the one after the final line break that itemsAsText()
    // writes, so a list without empty entries survives the way to text and back.
    std::erase(items, "");
}

std::string MissionDefinition::itemsAsText(const std::vector<std::string>& items) {
    std::string text;
    for (const std::string& item : items) text += item + '\n';
    return text;
}

void MissionDefinition::setWaveGroupFromText(std::string_view text, int index) {
    if (WaveList* slot = slotToEdit(index)) setItemsFromText(slot->waves, text);
}

void MissionDefinition::setWaveTagsFromText(std::string_view text, int index) {
    if (WaveList* slot = slotToEdit(index)) setItemsFromText(slot->tags, text);
}

std::string MissionDefinition::waveGroupAsText(int index) {
    // Reading can change the mission too, since slotToEdit() creates slots where there are none.
    const WaveList* slot = slotToEdit(index);
    return slot ? itemsAsText(slot->waves) : "";
}

std::string MissionDefinition::waveTagsAsText(int index) {
    const WaveList* slot = slotToEdit(index);
    return slot ? itemsAsText(slot->tags) : "";
}

}  // namespace game
