#pragma once
#include <functional>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "foundation/OnlyOne.h"
#include "gameflow/playlist/DifficultyCountType.h"

namespace game {

class CollectableAutoDroppper;
struct DailyMission;
class EnemyFleetTemplate;
class EnemySpawnPoint;
class MissionDefinition;
class ObjectFactory;
class Playbook;
class PowerupAutoDropper;
class QuestDefinition;
class SpawnController;
class WaveDefinition;
class WaveRun;

/// Plays the content of a run: quests, their missions, and the missions' waves. Counts them, and so sets how hard it
/// is.
class PlaylistController : public Component {
public:
    std::string defaultSpawnPoint = "SplineSpawn_rightDiag";
    std::string defaultEnemyKey = "enemy_animal_cat_2";
    Ref<QuestDefinition> mainQuest, tutorialQuest, bonusQuestHolder;
    Ref<Playbook> thePlaybook;
    Ref<PowerupAutoDropper> autoDropper;
    Ref<CollectableAutoDroppper> collectableDropper;
    float masterDifficulty = 1;

    static Ref<PlaylistController> instance() { return onlyOne<PlaylistController>(); }

    void bootstrap();
    void update() override;

    // --- Runs
    void startMainPlaylist();
    void startNewQuest();
    void startNewQuestByName(const Value& questName);
    void startTutorial();
    void startBonusRound();
    void bonusRoundEnd();
    void continuePlaylist();
    void startPowerupAutoDropper(float interval, float randomness);
    void startCollectableAutoDropper(float interval, float randomness);
    void stopAllDroppers();
    void restartDroppers();
    void endOfGameAnalytics();
    void restartQuestProgress();
    void continueQuestProgress();

    // --- How far, and so how hard
    int valueForCountType(DifficultyCountType type);
    float difficultyForCountType(DifficultyCountType type);
    std::string MissionName() const;
    int missionCount = 0, waveCount = 0, questCount = 0;
    float timer = 0;          // seconds of this run
    float questProgress = 0;  // 0 to 1, as shown
    Ref<QuestDefinition> currentQuest;
    std::string currentMissionTag = "000";
    std::shared_ptr<WaveRun> waveRun;  // the last that began; after a death, what a continue goes on with
    int course = 0;  // changes when a quest starts or the run ends: what an earlier course still had to do stops then

    // --- Content by name; letter case does not matter
    Ref<WaveDefinition> waveWithName(const std::string& name);
    Ref<MissionDefinition> missionWithName(const std::string& name, bool currentQuestOnly = true);
    const std::vector<Ref<MissionDefinition>>& missionsForCurrentQuest() const;
    Ref<MissionDefinition> missionWithTags(const std::vector<std::string>& tags);
    Ref<MissionDefinition> startMission();
    Ref<WaveDefinition> anyWave();
    const std::vector<Ref<WaveDefinition>>& allWaves() const { return waves; }
    void addWave(const Ref<WaveDefinition>& wave);
    void addMission(const Ref<MissionDefinition>& mission);
    /// The default one for an unknown key.
    Ref<EnemySpawnPoint> enemySpawnPointWithKey(const std::string& key);
    Ref<EnemyFleetTemplate> spawnTemplateAtPoint(const std::string& templateKey, const std::string& pointKey);

    // --- Checking the content
    void prepareForValidation();
    bool blueprintNameIsValid(const std::string& name);
    void addValidationError(QuestDefinition* quest, const std::string& error) {
        addValidationError(quest, nullptr, nullptr, error);
    }
    void addValidationError(QuestDefinition* quest, MissionDefinition* mission, const std::string& error) {
        addValidationError(quest, mission, nullptr, error);
    }
    void addValidationError(QuestDefinition* quest, MissionDefinition* mission, WaveDefinition* wave,
                            const std::string& error);
    void dumpValidationErrorsToConsole();
    /// A line for each slot of a mission, and one for each wave.
    std::string dumpAllWaveGroups() const;
    std::string dumpAllWaves() const;
    std::vector<std::string> validationErrors;

private:
    void loadLocalCaches();
    void resetCounters();
    void raiseCounters(const DailyMission& mission);
    Ref<QuestDefinition> pickMainQuest();
    void startQuest(const Ref<QuestDefinition>& quest);
    void stopWaves();
    void beginQuest(const Ref<QuestDefinition>& quest);
    /// False when a step of the quest has started another one, or ended the run: then there is nothing to play here.
    bool chooseMission();
    /// When a quest's first choice gives no mission it chooses once more; later that ends the quest.
    void playFirstMission();
    void playNextMission();
    void playMissionAfterNone(const std::string& occasion);
    void playMission();
    /// Content that is over at once must not start more and more in one call: then it goes on in the next frame.
    void startNowOrNextFrame(int& startsInFrame, std::function<void()> start);
    void missionDidEnd();
    void questDidEnd();
    void gameOverNotification();
    void playlistShouldRestart();
    Routine progressTicker();

    std::int64_t countedFrame_ = -1;
    int questsInFrame_ = 0, missionsInFrame_ = 0;
    Ref<SpawnController> spawns;
    std::vector<Ref<QuestDefinition>> quests;
    std::vector<Ref<WaveDefinition>> waves;
    std::vector<Ref<MissionDefinition>> missions, foodMissions, animalMissions, botMissions;
    std::unordered_map<std::string, int> EnemyKills;
    std::unordered_map<std::string, Ref<WaveDefinition>> waveMap;
    bool gameOver = false;
    bool inBonusRound = false;
    std::string nextQuestName;
    Ref<MissionDefinition> currentMission;
    float thisPercent = 0;  // where the progress that is shown is heading
    Ref<ObjectFactory> objectsForValidation;
};

}  // namespace game
