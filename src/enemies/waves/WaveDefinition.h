#pragma once
#include <functional>
#include <string>
#include <vector>

#include "enemies/waves/WaveEndTrigger.h"
#include "enemies/waves/WaveEnums.h"
#include "engine/core/Component.h"
#include "gameflow/playlist/DifficultyCountType.h"

namespace game {

class MissionDefinition;
class PlaylistController;
class QuestDefinition;

/// One wave of enemies: which, how many, from where, how they fly and fire, and what ends it. All draws of chance come
/// from one keyed stream, so that the same seed brings the same wave. Each time that it comes is a WaveRun.
class WaveDefinition : public Asset, public WaveEndTrigger {
public:
    static constexpr const char* ENEMIES_RANDOM_KEY = "EnemySpawns";

    std::vector<std::string> tags;  // missions can pick the wave by these
    std::string commandScript;      // for the shape `command`
    WaveShape shape = WaveShape::spline;
    bool addRandomTags = false;  // enemies are looked up by more tags, from the table below
    std::string randomTagChunkedTable;
    DifficultyCountType randomTagChunkType = DifficultyCountType::missionCount;
    bool useTerrainTags = false;  // and by `terrainTag`
    std::string terrainTag;

    // --- Where they come from and how they fly
    WaveSpawnType waveSpawnType = WaveSpawnType::lootTable;
    std::string randomSpawnTable;  // plain or chunked
    bool newSpawnForEachEnemy = false;
    DifficultyCountType spawnChunkCountType = DifficultyCountType::waveCount;
    std::vector<std::string> spawns;  // for `randomList`
    WaveFormationType formationType = WaveFormationType::random;
    bool assignMovementToFleet = true;  // or else enemies keep the mover of their blueprint
    WaveFormationMovementType formationMovement = WaveFormationMovementType::straight;
    WaveEnemyOrientation enemyOrientation = WaveEnemyOrientation::towardsPlayer;
    Vector2 frustrumMovementViewportPosition;  // where a frustum mover flies to
    GameZoneType zoneJumperZones = GameZoneType::any;
    float zoneLoiterTime = 3;
    float zoneExitSpeed = 3;
    bool hoversInZone = false;  // around the point of a frustum mover
    float zoneHoverSpeed = 3;

    // --- When zone and frustum movers fire
    bool shootsWhileMoving = false;
    bool shootsWhileInZone = true;
    bool showsShootsExtras = false;  // the counters below decide, not the two flags above
    DifficultyCountType shootsWhileInZoneToggleCountType = DifficultyCountType::missionCount;
    DifficultyCountType shootsWhileMovingToggleCountType = DifficultyCountType::missionCount;
    int shootsWhileMovingTrueAfterCount = -1;  // negative: never
    int shootsWhileInZoneTrueAfterCount = -1;

    // --- Speeds. A factor adds that much for each unit of difficulty
    float movementSpeed = 4;
    float exitSpeedFactor = 1;
    float speedDifficultyFactor = 0;
    DifficultyCountType speedDifficultyCountType = DifficultyCountType::missionCount;
    float movementSpeedMin = 1;
    float movementSpeedMax = 10;
    bool showMovementAdjust = false;  // for editors
    bool gunsActive = false;
    float bulletSpeed = 1.5f;
    float bulletSpeedDifficultyFactor = 0;
    DifficultyCountType bulletSpeedDifficultyCountType = DifficultyCountType::missionCount;
    float bulletSpeedMin = 0.5f;
    float bulletSpeedMax = 15;
    bool showBulletAdjust = false;  // for editors
    bool adjustShotDelay = false;
    Curve countVsDelay;  // seconds before the first shot, by difficulty
    DifficultyCountType shotDelayDifficultyCountType = DifficultyCountType::missionCount;

    // --- Which enemies, and how many
    MultiListType enemyFilter = MultiListType::list;  // which of the next three counts
    std::string enemyLootTable;
    std::vector<std::string> enemyTags;
    std::vector<std::string> enemies;
    WaveEnemyPickType pickType = WaveEnemyPickType::sequential;
    bool onlyPickFromStartOfList = false;  // `sequential` starts afresh with each wave
    WaveCountType countType = WaveCountType::count;
    int spawnCountMaxHealth = 50;  // health of all enemies together, for `maxHealth`
    float spawnCountMaxHealthDifficultyFactor = 0;
    DifficultyCountType spawnCountMaxHealthDifficultyCountType = DifficultyCountType::missionCount;
    int spawnCount = 10;
    float spawnCountDifficultyFactor = 0;
    DifficultyCountType spawnCountDifficultyCountType = DifficultyCountType::missionCount;
    int spawnCountMax = 20;

    // --- Times, in seconds
    float initialSpawnDelay = 0;     // before the first one moves, or a fleet or boss is placed
    float spawnInterval = 0.5f;      // between two that start to move
    float redirectDuration = 0.25f;  // a zone-homing mover's turn
    float turnSpeed = 1;

    WaveDefinition() { forceExit = true; }

    bool matchesTags(const std::vector<std::string>& wanted) const;
    /// Also makes the wave's tags from the parts between "_".
    void updateName(const std::string& newName);
    std::string description() const;
    std::string dumpToString() const;
    std::string flags() const;
    static char boolFlag(bool isOn, char letter) { return isOn ? letter : '-'; }
    /// As "[1,250.000,-0.500]".
    static std::string vec2ToString(const Vector2& vector);
    static std::string vec3ToString(const Vector3& vector);

    /// The completion is called once, when the wave ends.
    void play(PlaylistController& playlist, std::function<void()> completion);
    /// After the player has continued, the same run goes on.
    void continueWave(PlaylistController& playlist, std::function<void()> completion);
    void validationPass(PlaylistController& playlist, QuestDefinition* quest, MissionDefinition* mission);

    int enemyIndex = 0;  // where `sequential` goes on when the wave comes again
};

}  // namespace game
