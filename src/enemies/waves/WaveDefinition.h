#pragma once
#include <functional>
#include <string>
#include <vector>

#include "enemies/waves/WaveEndTrigger.h"
#include "enemies/waves/WaveEnums.h"
#include "engine/core/Component.h"
#include "foundation/collections/ShuffleBag.h"
#include "gameflow/playlist/DifficultyCountType.h"

namespace game {

class AudioSourceController;
class EnemyFleetTemplate;
class MissionDefinition;
class Movement;
class PlaylistController;
class QuestDefinition;

/// One wave of enemies: which, how many, from where, how they fly and fire, and what ends it. All draws of chance come
/// from one keyed stream, so that the same seed brings the same wave. WaveDefinitionPlayback.cpp plays it.
class WaveDefinition : public Asset, public WaveEndTrigger {
public:
    static constexpr const char* ENEMIES_RANDOM_KEY = "EnemySpawns";

    std::vector<std::string> tags;        // tag words used to pick the wave by tags
    std::string commandScript;            // script lines run when the shape is command
    WaveShape shape = WaveShape::spline;  // kind of wave
    bool addRandomTags = false;           // add tags drawn from randomTagChunkedTable to the enemy tag query
    std::string randomTagChunkedTable;    // chunked loot table of comma-separated tag lists
    // counter that selects the chunk of that table
    DifficultyCountType randomTagChunkType = DifficultyCountType::missionCount;
    bool useTerrainTags = false;                             // add terrainTag to the enemy tag query
    std::string terrainTag;                                  // the tag added
    WaveSpawnType waveSpawnType = WaveSpawnType::lootTable;  // how the spawn point is chosen
    std::string randomSpawnTable;                            // loot table (plain or chunked) of spawn point names
    bool newSpawnForEachEnemy = false;                       // choose a new spawn point after each enemy
    // counter that selects the chunk of a chunked spawn table (raw counter value)
    DifficultyCountType spawnChunkCountType = DifficultyCountType::waveCount;
    std::vector<std::string> spawns;                              // spawn point names for randomList
    WaveFormationType formationType = WaveFormationType::random;  // fleet formation (fleet shape)
    bool assignMovementToFleet = true;  // give each fleet member, or each single enemy, the wave's mover
    WaveFormationMovementType formationMovement = WaveFormationMovementType::straight;  // mover given to the enemies
    WaveEnemyOrientation enemyOrientation = WaveEnemyOrientation::towardsPlayer;        // how enemies face
    Vector2 frustrumMovementViewportPosition;          // viewport point that a frustum mover flies to
    GameZoneType zoneJumperZones = GameZoneType::any;  // zone group of zone movers
    float zoneLoiterTime = 3;                          // seconds a zone mover stays in a zone
    float zoneExitSpeed = 3;                           // exit speed of a zone-homing mover
    bool hoversInZone = false;                         // a frustum mover hovers around its point
    float zoneHoverSpeed = 3;                          // hover speed of a frustum mover
    bool shootsWhileMoving = false;                    // zone and frustum movers fire while travelling
    bool shootsWhileInZone = true;                     // zone and frustum movers fire while at their point
    bool showsShootsExtras = false;  // use the two counter-based switches below instead of the two flags above
    // counter for the in-zone switch
    DifficultyCountType shootsWhileInZoneToggleCountType = DifficultyCountType::missionCount;
    // counter for the moving switch
    DifficultyCountType shootsWhileMovingToggleCountType = DifficultyCountType::missionCount;
    int shootsWhileMovingTrueAfterCount = -1;  // fire while moving once the counter reaches this (negative: never)
    int shootsWhileInZoneTrueAfterCount = -1;  // fire in the zone once the counter reaches this (negative: never)
    float movementSpeed = 4;                   // base speed of the movers
    float exitSpeedFactor = 1;                 // flee speed factor given to the movers
    float speedDifficultyFactor = 0;           // speed added per unit of difficulty
    DifficultyCountType speedDifficultyCountType = DifficultyCountType::missionCount;  // counter for speed
    float movementSpeedMin = 1;                                                        // lower clamp of the speed
    float movementSpeedMax = 10;                                                       // upper clamp of the speed
    bool showMovementAdjust = false;        // editor display switch; play ignores it
    bool gunsActive = false;                // the enemies fire
    float bulletSpeed = 1.5f;               // base bullet speed
    float bulletSpeedDifficultyFactor = 0;  // bullet speed added per unit of difficulty
    DifficultyCountType bulletSpeedDifficultyCountType = DifficultyCountType::missionCount;  // counter for bullet speed
    float bulletSpeedMin = 0.5f;    // lower clamp of the bullet speed
    float bulletSpeedMax = 15;      // upper clamp of the bullet speed
    bool showBulletAdjust = false;  // editor display switch; play ignores it
    bool adjustShotDelay = false;   // set the enemies' first-shot delay from countVsDelay
    Curve countVsDelay;             // first-shot delay in seconds as a function of difficulty
    DifficultyCountType shotDelayDifficultyCountType = DifficultyCountType::missionCount;  // counter for that curve
    MultiListType enemyFilter = MultiListType::list;             // where the enemy ids come from
    std::string enemyLootTable;                                  // loot table of enemy ids (for the loot-table filters)
    std::vector<std::string> enemyTags;                          // tag query (for the tags filter)
    std::vector<std::string> enemies;                            // enemy ids (for the list filter)
    WaveEnemyPickType pickType = WaveEnemyPickType::sequential;  // how the next enemy id is picked
    // sequential picking restarts at the first id whenever the wave starts, continues or ends
    bool onlyPickFromStartOfList = false;
    WaveCountType countType = WaveCountType::count;  // how many enemies the wave spawns
    int spawnCountMaxHealth = 50;                    // maxHealth: total enemy health to spawn
    float spawnCountMaxHealthDifficultyFactor = 0;   // health added per unit of difficulty
    DifficultyCountType spawnCountMaxHealthDifficultyCountType = DifficultyCountType::missionCount;  // counter for it
    int spawnCount = 10;                   // count: number of enemies
    float spawnCountDifficultyFactor = 0;  // enemies added per unit of difficulty
    DifficultyCountType spawnCountDifficultyCountType = DifficultyCountType::missionCount;  // counter for it
    int spawnCountMax = 20;  // upper limit of the enemy count
    // seconds before the first enemy moves (spline and single shapes) or before the fleet or boss is placed
    float initialSpawnDelay = 0;
    float spawnInterval = 0.5f;      // seconds between the movement starts of consecutive enemies
    float redirectDuration = 0.25f;  // turning duration given to zone-homing movers
    float turnSpeed = 1;             // turning speed given to zone-homing movers

    WaveDefinition() { forceExit = true; }

    bool matchesTags(const std::vector<std::string>& wanted) const;
    /// Also makes its tags from the parts between "_".
    void updateName(const std::string& newName);
    std::string description() const;
    std::string dumpToString() const;
    std::string flags() const;
    static char boolFlag(bool isOn, char letter) { return isOn ? letter : '-'; }
    /// As "[1,250.000,-0.500]".
    static std::string vec2ToString(const Vector2& vector);
    static std::string vec3ToString(const Vector3& vector);

    /// The completion is called once, when the wave ends. Its timers run on the playlist's object.
    void play(PlaylistController& playlist, std::function<void()> completion);
    /// Arms the end of the wave again after the player has continued.
    void continueWave(PlaylistController& playlist, std::function<void()> completion);
    void validationPass(PlaylistController& playlist, QuestDefinition* quest, MissionDefinition* mission);

private:
    float difficulty(DifficultyCountType type) const;
    float speedNow() const;
    float bulletSpeedNow() const;
    float waveTimeNow() const;
    bool shoots(bool always, int trueAfterCount, DifficultyCountType type) const;
    bool canSpawnAnotherEnemy() const;

    // The steps of a wave run on the playlist's object: they end with its routines.
    void after(float seconds, void (WaveDefinition::*step)());
    void onNextFrame(void (WaveDefinition::*step)());

    void preload();
    std::string chooseSpawnPoint();
    std::string chooseSpawnPointOrDefault();
    std::vector<std::string> combinedEnemyTags();
    std::vector<std::string> chooseEnemyList();
    std::string nextEnemy();

    void spawnNext();
    void spawnEnemy(const std::string& id, float movementDelay);
    void configure(SceneObject& enemy);
    void prepareMover(Movement& mover);
    void countHealth(const std::string& id);
    void spawnBoss();
    void spawnFleet();
    void fillFleet();

    void startCountdown();
    void spawningIsDone();
    void checkForWaveEndLater();
    void checkForWaveEnd();
    std::string reasonToEnd();  // empty when it goes on
    void waveDidEnd();
    void complete();

    void startLoopSounds();
    void stopLoopSounds();

    int currentCount = 0;   // enemies so far
    float totalHealth = 0;  // theirs together
    std::string activeSpawnPointKey;
    WaveFormationMovementType activeMovement = WaveFormationMovementType::random;
    WaveEnemyOrientation activeOrientation = WaveEnemyOrientation::random;
    std::vector<std::string> activeEnemyList;
    ShuffleBag<std::string> activeEnemyBag;
    std::string pickOneEnemy;
    int enemyIndex = 0;  // goes on from wave to wave
    float spawnDelay = 0;
    Ref<EnemyFleetTemplate> fleet;
    Ref<PlaylistController> myController;
    std::function<void()> waveCompleteAction;
    float waveEndTimeCountdown = 0, totalWaveTime = 0;
    Ref<AudioSourceController> loopController;
};

}  // namespace game
