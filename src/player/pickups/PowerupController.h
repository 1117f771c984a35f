#pragma once
#include <optional>
#include <string>
#include <unordered_map>

#include "foundation/OnlyOne.h"

namespace game {

class Command;
class EnemyController;

/// What can be collected in one landscape, or with one pilot.
struct CollectableMeta {
    std::string itemID, terrain, lootTable, characterID;
    float spawnInterval = 0;
    std::string stopCollectingUnlock, counterKey;
};

/// Drops pickups, coins and collectables: where enemies die, and by itself.
class PowerupController : public Component {
public:
    static constexpr const char* POWERUP_RANDOM_KEY = "PowerupSpawns";
    static constexpr const char* POWERUP_CHOICE_RANDOM_KEY = "PowerupChoice";
    static constexpr const char* POWERUP_ENEMY_DROP_RANDOM_KEY = "PowerupEnemyDrop";
    static constexpr const char* COLLECTABLE_RANDOM_KEY = "CollectableSpawns";

    Ref<SceneObject> powerupContainer;
    Ref<SceneObject> powerupSpawnPoint;
    std::string spawnPointTable = "powerup_spawn_point";
    std::string itemTable = "powerup_spawn_table";
    std::string coinBlueprintName = "powerup_coin_1";
    std::string coinDoublerItemID = "goodguy_piggy";
    Vector3 doubleOffset, abilityCoinOffset;

    static Ref<PowerupController> instance() { return onlyOne<PowerupController>(); }
    static int powerupsCollected();
    static int powerupsSpawned();
    /// Some missions forbid them.
    static bool presentsAreAllowed();

    void bootstrap();
    void start() override;

    /// Whether the next enemy carries a pickup. Asking uses it up.
    bool planeShouldDropPowerup();
    Ref<SceneObject> spawnPowerupAtPosition(const std::string& key, const Vector3& position);
    Ref<SceneObject> spawnCandyPowerupAtPosition(const std::string& key, const Vector3& position);
    void spawnPowerupAtPosition(const Vector3& position);
    void spawnCoinAtPosition(const Vector3& position);
    void spawnCoinAtPosition(const Vector3& position, const std::string& coinKey);
    void spawnCollectableAtPosition(const Vector3& position);
    /// Seconds; -1 when nothing can be collected here.
    float spawnIntervalForCurrentTerrain();
    void forceCoinsToPickup();

private:
    void markNextEnemy(Command& command);
    void dropPowerup(Command& command);
    void dropPowerupInRadius(Command& command);
    void enableTerrainCollectable(Command& command);
    void enableCharacterCollectable(Command& command);
    CollectableMeta& enableCollectable(const Command& command);
    void dropAtDeadEnemy(const std::string& key, const Vector3& offset);
    void trySpawnPowerup(const Ref<EnemyController>& deadEnemy);
    void spawBossPowerup(const Ref<EnemyController>& boss);
    void spawnBossPart(const Ref<EnemyController>& boss);
    void spawnPowerup();
    void spawnCollectable();
    void gameClearNotification();
    /// The flying pilot's own, else the landscape's. One that has earned its reward is out.
    const CollectableMeta* wantedCollectable() const;

    int powerupsPickedUp = 0, powerupsDropped = 0;
    std::string terrainTable;
    std::unordered_map<std::string, CollectableMeta> collectables;
    bool nextPlaneDropsPowerup = false;
    bool nextDeathDropsCollectable = false;
    std::optional<Vector3> lastDeath_;  // a place, since the enemy itself is soon back in its pool
};

}  // namespace game
