/*
 * Describes a mission as a row of slots, each saying how its wave is chosen and, through the
 * inherited trigger, when it ends. The mission also holds the state of its own run, so it can
 * serve only one playlist at a time.
 */
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "enemies/WaveEndTrigger.h"
#include "engine/core/Component.h"

namespace game {

class PlaylistController;
class QuestDefinition;
class WaveDefinition;

ENUM(MissionWaveType, list, lootTable, tags, command, chunkedLootTable, chunkedLootBag, lootBag);

/// One wave slot of a mission.
struct WaveList : WaveEndTrigger {
    static constexpr const char* WAVE_SELECTION_RANDOM_KEY = "WaveSelection";

    // Decides which of the fields below count; the others are ignored when a wave is chosen.
    MissionWaveType listType = MissionWaveType::list;
    std::vector<std::string> waves;
    std::string lootTable;
    std::vector<std::string> tags;
    std::string command;  // of a slot that is one
    // The delay before the next slot, unless the command has changed the playlist's course.
    float commandWaitTime = 0;
    DifficultyCountType chunkedCounter = DifficultyCountType::enemyCount;

    Ref<WaveDefinition> chooseWave(PlaylistController& playlist) const;
    void setWaveExitTrigger(WaveDefinition& wave) const;
    std::string description() const;
    std::string dumpToString() const;
};

/// Some waves in a row.
class MissionDefinition : public Asset {
public:
    std::vector<std::string> tags;
    std::vector<WaveList> waveGroups;
    std::string missionCompleteCommand, missionFailCommand;  // script lines

    void playMission(PlaylistController& playlist, std::function<void()> completion);
    /// After the player has continued.
    void continueMission(PlaylistController& playlist, std::function<void()> completion);
    void missionCompleted();
    void missionFailed();
    float missionCompletionPercent() const;
    void validationPass(PlaylistController& playlist, QuestDefinition* quest);

private:
    void playWave(int index);

    Ref<PlaylistController> myController;
    std::function<void()> missionCompletion;
    // Null before the first wave and after a slot that found none.
    Ref<WaveDefinition> lastWavePlayed;
    // Index into `waveGroups`, -1 before the first wave; command slots do not move it.
    int lastIndexPlayed = -1;
};

}  // namespace game
