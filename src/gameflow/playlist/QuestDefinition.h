#pragma once
#include <string>
#include <vector>

#include "config/TagUtils.h"
#include "enemies/waves/WaveEnums.h"
#include "gameflow/playlist/DifficultyCountType.h"
#include "gameflow/playlist/TaggedContent.h"

namespace game {

class MissionDefinition;
class PlaylistController;
class QuestDefinition;

ENUM(QuestTheme, animals, bots, food);
/// The tag that enemies of a theme carry.
std::string themeToTag(QuestTheme theme);

/// What a command step of a quest does.
ENUM(QuestCommandBlockType, raw, lootChange, dropPowerupOnEnemy, dropPowerupInScene, showStatusBanner, forceGameOver,
     postNotification, autoDropPowerups, showPanel, hidePanel, startNewQuest, startNewQuestByName,
     dropCollectableOnEnemy, dropCollectableInScene, autoDropCollectables);

/// A step of a quest: it chooses missions, or does something at once.
struct MissionList {
    static constexpr const char* MISSION_SELECTION_RANDOM_KEY = "MissionSelection";

    // --- A choice
    int repeatCount = 1;  // missions before the quest moves on
    MultiListType listType = MultiListType::tags;
    std::vector<std::string> missions;
    std::string lootTable;
    std::vector<std::string> tags;
    bool useTerrainTag = false;  // a mission chosen by tags must also wear that of the landscape
    DifficultyCountType chunkedCounter = DifficultyCountType::enemyCount;

    // --- A command
    bool isCommand = false;
    QuestCommandBlockType commandType = QuestCommandBlockType::lootChange;
    std::string command;
    float commandWaitTime = 0;  // play ignores it: a quest never waits
    std::string coinDropTable = "coin_drop_table", powerupDropTable = "powerup_drop_table";
    std::string statusBanner = "BONUS_ROUND_START";  // also the panel to show or hide
    std::string notification = "BonusRoundDidEnd";
    std::string questName = "THIS IS A TEMP QUEST NAME";
    float powerupDropInterval = 30, powerupDropIntervalRandomness = 5;  // seconds

    Ref<MissionDefinition> chooseMission(PlaylistController& playlist, QuestDefinition& quest, bool isValidation);
    void executeCommand(PlaylistController& playlist) const;
    std::string description() const;
    std::string dumpToString() const;

    int missionCounter = 1;  // choices in this pass, plus one
};

/// A row of missions, played in several passes.
class QuestDefinition : public TaggedContent {
public:
    std::vector<MissionList> missionLists;              // its steps
    int missionCount = -1;                              // how many of them are played; below 0, all
    int repeatCount = 10;                               // passes
    bool robots = true, animals = false, food = false;  // the themes it may take

    // --- Notes of its author; play ignores them
    bool testQuest = true;
    std::vector<std::string> enemyTags;
    std::vector<TagConstraints> objectiveConstraints;

    void restart();
    /// None when the quest is over.
    Ref<MissionDefinition> nextMission(PlaylistController& playlist);
    /// How far the current pass has come, 0 to 1.
    float completionPercent() const;
    int currentMissionIndex() const { return missionIndex - 1; }
    QuestTheme randomTheme() const;
    void validate(PlaylistController& playlist);
    void validationPass(PlaylistController& playlist);
    std::string dumpToString() const { return "defineQuest\t" + name + "\t"; }

    // --- Editing. After each, all steps are played. An index outside the list changes no step.
    void adjustMissionCount(int count);
    void insertNewAt(int index);
    void removeAt(int index);

    QuestTheme currentTheme = QuestTheme::bots;
    int repeatMIndex = 0;  // missions chosen in this pass

private:
    int stepCount() const;
    bool beginNextPass(PlaylistController& playlist);

    int missionIndex = 0;  // the next step
    int repeatIndex = 0;   // passes left
};

}  // namespace game
