/*
 * Plays the wave slots of a mission one after the other. `playWave` deals with one slot and hands
 * on a callback that plays the next index, so the mission moves along a chain of callbacks until
 * the index runs past the last slot and the completion is called. A slot either runs a command or
 * chooses a wave by name, loot table or tags, and gives that wave its own end trigger. The last
 * wave and its index are remembered, since a continued mission and the completion percentage go by
 * them.
 */
#include "gameflow/MissionDefinition.h"

#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/LootDropTableController.h"
#include "enemies/WaveDefinition.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/SystemHelper.h"
#include "foundation/ZDebug.h"
#include "gameflow/PlaylistController.h"

namespace game {

RECORD(WaveList) {
    WAVE_END_TRIGGER_FIELDS();
    FIELD(listType);
    FIELD(waves);
    FIELD(lootTable);
    FIELD(tags);
    FIELD(command);
    FIELD(commandWaitTime);
    FIELD(chunkedCounter);
}

ASSET(MissionDefinition) {
    FIELD(tags);
    FIELD(waveGroups);
    FIELD(missionCompleteCommand);
    FIELD(missionFailCommand);
}

// Gives null when a list is empty, when no wave has the tags or when the slot is a command. Each
// draw, also that of the loot tables, goes by the same random key.
Ref<WaveDefinition> WaveList::chooseWave(PlaylistController& playlist) const {
    LootDropTableController& loot = LootDropTableController::instance();
    const char* const stream = WAVE_SELECTION_RANDOM_KEY;
    // Callers rule out an empty list first, since no index would fit it.
    const auto anyIndex = [&](std::size_t count) {
        return std::size_t(DeterministicController::instance()->RandomForKey(stream).Range(0, int(count)));
    };
    // Gathers the matching waves before it draws, so the random stream is used only once, and not
    // at all when nothing matches.
    const auto withTags = [&](const std::vector<std::string>& wanted) -> Ref<WaveDefinition> {
        std::vector<Ref<WaveDefinition>> matching;
        for (const Ref<WaveDefinition>& wave : playlist.allWaves())
            if (wave->matchesTags(wanted)) matching.push_back(wave);
        return matching.empty() ? Ref<WaveDefinition>() : matching[anyIndex(matching.size())];
    };
    // Only the two chunked types use this number.
    const int counter = playlist.valueForCountType(chunkedCounter);
    switch (listType) {
        case MissionWaveType::list: return waves.empty() ? Ref<WaveDefinition>() : playlist.waveWithName(waves[anyIndex(waves.size())]);
        case MissionWaveType::lootTable: return playlist.waveWithName(loot.dropLoot(lootTable, stream));
        case MissionWaveType::lootBag: return playlist.waveWithName(loot.dropLootFromBag(lootTable, stream));
        case MissionWaveType::tags: return withTags(tags);
        // A chunked table yields tags, not the name of a wave: a drop of "a,b" asks for waves that
        // match "a" and "b".
        case MissionWaveType::chunkedLootTable: return withTags(split(loot.dropChunkedLoot(lootTable, counter, stream), ','));
        case MissionWaveType::chunkedLootBag: return withTags(split(loot.dropChunkedLootFromBag(lootTable, counter, stream), ','));
        case MissionWaveType::command: break;
    }
    return {};
}

// The cast narrows the assignment to the trigger part that slot and wave have in common; the other
// members of the wave stay as they are. It writes into the wave itself, so it has to come before
// each play: another slot may have left its own trigger there.
void WaveList::setWaveExitTrigger(WaveDefinition& wave) const { static_cast<WaveEndTrigger&>(wave) = *this; }

std::string WaveList::description() const {
    const std::string text = " type:" + nameOf(listType) + " ";
    switch (listType) {
        case MissionWaveType::list: return text + SystemHelper::listToString(waves);
        case MissionWaveType::tags: return text + SystemHelper::listToString(tags);
        case MissionWaveType::command: return text + command;
        case MissionWaveType::chunkedLootTable:
        case MissionWaveType::chunkedLootBag: return text + lootTable + SystemHelper::listToString(tags);
        default: return text + lootTable;
    }
}

// Builds one line with tabs between the columns. A command ends early, as it has no end trigger to
// tell of.
std::string WaveList::dumpToString() const {
    const auto twoDecimals = [](float number) {
        char text[32];
        std::snprintf(text, sizeof text, "%.2f", double(number));
        return std::string(text);
    };
    std::string text;
    if (listType == MissionWaveType::command) return "command\t[" + trimmed(command) + "]\t" + twoDecimals(commandWaitTime);
    if (listType == MissionWaveType::list) text = "list\t" + (waves.empty() ? "" : waves[0]) + "\t";
    if (listType == MissionWaveType::lootTable) text = "lootTable\t" + lootTable + "\t";
    if (listType == MissionWaveType::tags) text = "tags\t" + SystemHelper::listToString(tags) + "\t";
    text += nameOf(waveEndTriggerType) + "\t";
    // Only the limit that belongs to the trigger is written; for other triggers the column stays
    // empty, so that the flags keep their place.
    switch (waveEndTriggerType) {
        case WaveEndTriggerType::lessThanHealth: text += twoDecimals(minimumHealth); break;
        case WaveEndTriggerType::lessThanUnits: text += std::to_string(minimumUnits); break;
        case WaveEndTriggerType::timedWave: text += twoDecimals(waveTime); break;
    }
    // The flags have fixed places: "F-I" is a forced exit without the shortcut and with a negative
    // `maxWaveTime`. A negative maximum also leaves out the number at the end.
    text += std::string("\t") + (forceExit ? "F" : "-") + (shortcutWaveTimeForZeroEnemies ? "S" : "-") + (maxWaveTime < 0 ? "I" : "-") + "\t";
    return maxWaveTime < 0 ? text : text + toText(maxWaveTime) + "\t";
}

// Forgets the run before, so that percentage and continuing start from nothing, and keeps the
// playlist and the completion for the callbacks that come later.
void MissionDefinition::playMission(PlaylistController& playlist, std::function<void()> completion) {
    lastWavePlayed = nullptr;
    lastIndexPlayed = -1;
    missionCompletion = std::move(completion);
    myController = playlist;
    playWave(0);
}

void MissionDefinition::playWave(int index) {
    if (index >= int(waveGroups.size())) {
        // The completion may start this very mission again and so replace `missionCompletion`; the
        // copy keeps the running function alive meanwhile.
        const auto completion = missionCompletion;
        return completion();
    }
    const WaveList& slot = waveGroups[std::size_t(index)];
    const auto playNext = [self = Ref(this), index] { self->playWave(index + 1); };
    if (slot.listType == MissionWaveType::command) {
        // The command may send the playlist on another course. Then nothing more is scheduled
        // here, or the old mission would play on beside what the command has begun.
        const int before = myController->course;
        CommandDispatch::splitAndExecute(slot.command);
        if (myController->course == before) AnimationHelper::playAfterDelay(myController, slot.commandWaitTime, playNext);
        return;
    }
    lastWavePlayed = slot.chooseWave(*myController);
    // Set even when no wave was found, so that continuing does not come back to the same slot.
    // Command slots never get here and leave both members alone.
    lastIndexPlayed = index;
    if (!lastWavePlayed) {
        ZDebug::LogRed("NULL WAVE! AGH! " + slot.description() + "SKIPPING THIS WAVE!");
        return playNext();
    }
    slot.setWaveExitTrigger(*lastWavePlayed);
    ++myController->waveCount;
    lastWavePlayed->play(*myController, playNext);
}

// Finishes the wave that was interrupted and then goes on: after slot 2 comes slot 3. Without a
// last wave, as when its slot found none, the next slot starts at once; before any wave that is -1
// + 1, the first one.
void MissionDefinition::continueMission(PlaylistController& playlist, std::function<void()> completion) {
    missionCompletion = std::move(completion);
    myController = playlist;
    const int next = lastIndexPlayed + 1;
    if (lastWavePlayed)
        lastWavePlayed->continueWave(playlist, [self = Ref(this), next] { self->playWave(next); });
    else
        playWave(next);
}

void MissionDefinition::missionCompleted() {
    if (missionCompleteCommand.empty()) return;
    ZDebug::Log("missionCompleted calling command " + missionCompleteCommand);
    CommandDispatch::splitAndExecute(missionCompleteCommand);
}

void MissionDefinition::missionFailed() {
    if (!missionFailCommand.empty()) CommandDispatch::splitAndExecute(missionFailCommand);
}

// A fraction, not a percentage. The slot being played does not count as done: index 2 of 4 slots
// gives 0.5, and the last one 0.75, so it never reaches 1.
float MissionDefinition::missionCompletionPercent() const {
    return lastIndexPlayed < 0 || waveGroups.empty() ? 0 : float(lastIndexPlayed) / float(waveGroups.size());
}

// Draws once for each slot, as in play, so a single pass sees just one outcome of each table.
// Commands are passed over, since they would give null without being wrong.
void MissionDefinition::validationPass(PlaylistController& playlist, QuestDefinition* quest) {
    for (std::size_t i = 0; i < waveGroups.size(); ++i) {
        if (waveGroups[i].listType == MissionWaveType::command) continue;
        if (const Ref<WaveDefinition> wave = waveGroups[i].chooseWave(playlist))
            wave->validationPass(playlist, quest, this);
        else
            playlist.addValidationError(quest, this, "Cannot Find Wave: WaveIndex: " + std::to_string(i) + " " + waveGroups[i].description());
    }
}

}  // namespace game
