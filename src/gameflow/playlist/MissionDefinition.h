#pragma once
#include <functional>
#include <string>
#include <vector>

#include "enemies/waves/WaveEndTrigger.h"
#include "gameflow/playlist/TaggedContent.h"

namespace game {

class PlaylistController;
class QuestDefinition;
class WaveDefinition;

ENUM(MissionWaveType, list, lootTable, tags, command, chunkedLootTable, chunkedLootBag, lootBag);

/// One wave slot of a mission.
struct WaveList : WaveEndTrigger {
    static constexpr const char* WAVE_SELECTION_RANDOM_KEY = "WaveSelection";

    MissionWaveType listType = MissionWaveType::list;
    std::vector<std::string> waves;
    std::string lootTable;
    std::vector<std::string> tags;
    std::string command;  // what a slot runs that brings no wave
    float commandWaitTime = 0;
    bool waitsForPlayer = false;  // after a command, until somebody flies the plane
    DifficultyCountType chunkedCounter = DifficultyCountType::enemyCount;

    Ref<WaveDefinition> chooseWave(PlaylistController& playlist) const;
    void setWaveExitTrigger(WaveDefinition& wave) const;
    std::string description() const;
    std::string dumpToString() const;
};

/// Some waves in a row.
class MissionDefinition : public TaggedContent {
public:
    std::vector<WaveList> waveGroups;                        // its slots
    int waveCount = -1;                                      // how many of them are played; below 0, all
    std::string missionCompleteCommand, missionFailCommand;  // script lines

    // --- Notes of its author on what might follow; only the quest decides that
    bool pickNextMissionFromSameGroup = true;
    MissionWaveType nextMissionlistType = MissionWaveType::tags;
    std::vector<std::string> nextMissionTags, nextMissionList;
    std::string nextMissionLootTable;

    void playMission(PlaylistController& playlist, std::function<void()> completion);
    /// After the player has continued.
    void continueMission(PlaylistController& playlist, std::function<void()> completion);
    void missionCompleted();
    void missionFailed();
    float missionCompletionPercent() const;
    void validationPass(PlaylistController& playlist, QuestDefinition* quest);

    // --- Editing. As a text, a list has one entry in each line. A slot that is not there reads as empty.
    void adjustWaveCount(int count);
    static void setItemsFromText(std::vector<std::string>& items, std::string_view text);
    static std::string itemsAsText(const std::vector<std::string>& items);
    void setWaveGroupFromText(std::string_view text, int index);
    void setWaveTagsFromText(std::string_view text, int index);
    std::string waveGroupAsText(int index);
    std::string waveTagsAsText(int index);

    bool missionIsActive = false;

private:
    int slotCount() const;
    /// A mission without slots gets them first.
    WaveList* slotToEdit(int index);
    void takeUp(PlaylistController& playlist, std::function<void()> completion);
    void playWave(int index);

    Ref<PlaylistController> myController;
    std::function<void()> missionCompletion;
    Ref<WaveDefinition> lastWavePlayed;
    int lastIndexPlayed = -1;
};

}  // namespace game
