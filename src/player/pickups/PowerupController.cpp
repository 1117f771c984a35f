/*
 * Decides which presents, coins and collectables appear, and puts them into play. Orders come in
 * as script words and notifications, hooked up in bootstrap and start. A drop then takes one of
 * two ways: a carrier is sent from an enemy spawn point, or a pooled object is placed at a
 * position, often that of the last death. Loot tables supply the keys, and each draw names the
 * random stream it uses. The marks for the next plane or death, the counters and the last death's
 * position are wiped when the game is cleared.
 */
#include "player/pickups/PowerupController.h"

#include <utility>

#include "config/Command.h"
#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyController.h"
#include "enemies/waves/EnemySpawnPoint.h"
#include "engine/core/Random.h"
#include "foundation/NotificationServer.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/playlist/PlaylistController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(PowerupController) {
    FIELD(powerupContainer);
    FIELD(powerupSpawnPoint);
    FIELD_NAMING(spawnPointTable, "loot table");
    FIELD_NAMING(itemTable, "loot table");
    FIELD(coinBlueprintName);
    FIELD(coinDoublerItemID);
    FIELD(doubleOffset);
    FIELD(abilityCoinOffset);
    MESSAGE(bootstrap);
}

namespace {

constexpr float kCarrierDelay = 0.1f;  // seconds before a carrier moves

const std::string& drop(const std::string& table, const char* stream) {
    return LootDropTableController::instance().dropLoot(table, stream);
}

bool modifierIsActive(const char* name) {
    const Ref<DailyMissionController> missions = DailyMissionController::instance();
    return missions && missions->ModifierIsActive(name);
}

}  // namespace

int PowerupController::powerupsCollected() { return instance()->powerupsPickedUp; }
int PowerupController::powerupsSpawned() { return instance()->powerupsDropped; }
bool PowerupController::presentsAreAllowed() { return !modifierIsActive(GameModifier::BOOST_NONE); }

void PowerupController::bootstrap() {
    CommandDispatch& dispatcher = CommandDispatch::dispatcher();
    dispatcher.registerFunction("dropPowerup", *this, &PowerupController::dropPowerup);
    dispatcher.registerFunction("dropPowerupInRadius", *this, &PowerupController::dropPowerupInRadius);
    dispatcher.registerFunction("markNextEnemyForPowerup", *this, &PowerupController::markNextEnemy);
    dispatcher.registerFunction("enableTerrainCollectable", *this, &PowerupController::enableTerrainCollectable);
    dispatcher.registerFunction("enableCharacterCollectable", *this, &PowerupController::enableCharacterCollectable);
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(&object(), "MarkNextEnemyForPowerupNotification",
                       [self = Ref(this)] { self->nextPlaneDropsPowerup = true; });
    server.addObserver(&object(), "MarkNextEnemyForCollectableNotification",
                       [self = Ref(this)] { self->nextDeathDropsCollectable = true; });
    server.addObserver(*this, "BonusRoundDidEnd", &PowerupController::forceCoinsToPickup);
    server.addObserver(&object(), "PowerupWasPickedUp", [self = Ref(this)] { ++self->powerupsPickedUp; });
    server.addObserver(&object(), "TerrainDidChangeNotification",
                       [self = Ref(this)](const Value& table) { self->terrainTable = table.toText(); });
}

void PowerupController::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "TryToDropPowerupNotification", &PowerupController::trySpawnPowerup);
    server.addObserver(*this, "DropBossPowerupNotification", &PowerupController::spawBossPowerup);
    server.addObserver(*this, "BossDidLosePartNotification", &PowerupController::spawnBossPart);
    server.addObserver(*this, "SpawnPowerupNotification", &PowerupController::spawnPowerup);
    server.addObserver(*this, "SpawnCollectableNotification", &PowerupController::spawnCollectable);
    server.addObserver(*this, "GameShouldClearNotification", &PowerupController::gameClearNotification);
}

// Reading the mark also clears it, so one mark serves one plane and a second call returns false.
bool PowerupController::planeShouldDropPowerup() { return std::exchange(nextPlaneDropsPowerup, false); }

void PowerupController::markNextEnemy(Command&) { nextPlaneDropsPowerup = true; }

// --- Script words

void PowerupController::dropPowerup(Command& command) {
    // The script word itself is counted, so fewer than two arguments means that no key was given.
    if (command.argCount() < 2 || command[1] == "none") return;
    dropAtDeadEnemy(command[1], {});
}

void PowerupController::dropPowerupInRadius(Command& command) {
    if (command[1] == "none") return;
    const float radius = command.floatForArg(2);
    // The offset fills a square, not a circle: radius 3 gives x and z from -3 to 3, and a corner
    // is about 4.2 away.
    const float x = Random::range(-radius, radius);
    dropAtDeadEnemy(command[1], {x, 0, Random::range(-radius, radius)});
}

void PowerupController::dropAtDeadEnemy(const std::string& key, const Vector3& offset) {
    // Empty until the first death and again after each clearing of the game; a script drop then
    // only writes a log line.
    if (!lastDeath_) return ZDebug::Log("[POWERUPS] No enemy has died yet that could drop ", key);
    spawnPowerupAtPosition(key, *lastDeath_ + offset);
}

void PowerupController::enableTerrainCollectable(Command& command) {
    ZDebug::Log("enableTerrainCollectable: ", command.rawCommand);
    enableCollectable(command).terrain = command[1];
}

void PowerupController::enableCharacterCollectable(Command& command) {
    ZDebug::Log("enableCharacterCollectable: ", command.rawCommand);
    enableCollectable(command).characterID = command[1];
}

// Files the entry under command[1], replacing an earlier one whole, and returns the stored entry
// so that the caller can add its terrain or character. Both kinds share this one map.
CollectableMeta& PowerupController::enableCollectable(const Command& command) {
    return collectables[command[1]] = {command[3], "", command[2], "", command.floatForArg(4), command[5], command[6]};
}

// --- Drops

Ref<SceneObject> PowerupController::spawnPowerupAtPosition(const std::string& key, const Vector3& position) {
    if (key == "none") return {};  // a draw that gives nothing, and no misspelt blueprint
    const Ref<SceneObject> pickup = ObjectFactory::instance()->pooledObject(key);
    // An empty result is possible here as well as for none, so callers must test it before they
    // move the pickup.
    if (!pickup) return {};
    // As a child of the container the pickup can be reached by forceCoinsToPickup and returned by
    // gameClearNotification.
    pickup->setParent(powerupContainer);
    pickup->setPosition(position);
    return pickup;
}

Ref<SceneObject> PowerupController::spawnCandyPowerupAtPosition(const std::string& key, const Vector3& position) {
    return spawnPowerupAtPosition(key, position);
}

void PowerupController::spawnPowerupAtPosition(const Vector3& position) {
    std::string key = drop(EnvironmentController::stringForKey("powerup drop loot table"), POWERUP_CHOICE_RANDOM_KEY);
    // Where the mission rules out guns or allows only sidekicks, a weapon present is exchanged for
    // a wingcat.
    if (key == "powerup_weapons" &&
        (modifierIsActive(GameModifier::GUN_NONE) || modifierIsActive(GameModifier::BOOST_SIDEKICKS_ONLY)))
        key = "powerup_wingcat";
    if (presentsAreAllowed()) spawnPowerupAtPosition(key, position);
}

void PowerupController::spawnCoinAtPosition(const Vector3& position) {
    spawnCoinAtPosition(position, coinBlueprintName);
}

void PowerupController::spawnCoinAtPosition(const Vector3& position, const std::string& coinKey) {
    const Ref<SceneObject> coin = spawnPowerupAtPosition(coinKey, position);
    if (!coin) return;
    // The pair is centred on the position: the second coin goes to one side and the first is moved
    // to the other.
    if (EconomyController::itemIsUnlocked(coinDoublerItemID)) {
        spawnPowerupAtPosition(coinKey, position + doubleOffset);
        coin->setPosition(position - doubleOffset);
    }
    const Ref<VerticalProgressionController> pilots = VerticalProgressionController::instance();
    if (!pilots || !pilots->isAbilityActive(AbilityType::BonusCoinDrops)) return;
    // The magnitude is a percentage: 25 gives a chance of 0.25.
    if (Random::value() >= pilots->stackedMagnitudeForActiveAbility(AbilityType::BonusCoinDrops) / 100) return;
    spawnPowerupAtPosition("powerup_coin_vp", position + abilityCoinOffset);
    // Measured from the original position, so this overrides the doubler's placing of the first
    // coin. With both bonuses three coins lie there.
    coin->setPosition(position - abilityCoinOffset);
}

void PowerupController::spawnPowerup() {
    const std::string point = drop(spawnPointTable, POWERUP_RANDOM_KEY);
    // The item is drawn in two steps: itemTable yields the name of another table, and the key
    // comes from that one.
    const std::string table = drop(itemTable, POWERUP_RANDOM_KEY);
    const std::string key = drop(table, POWERUP_RANDOM_KEY);
    // Only now: the draws before it stay the same for all who fly this mission.
    if (key == "none" || !presentsAreAllowed()) return;
    const Ref<EnemySpawnPoint> place = PlaylistController::instance()->enemySpawnPointWithKey(point);
    if (!place) return;
    place->spawnEnemy(key, kCarrierDelay);
    ZDebug::Log("[POWERUPS] Dropped: ", key);
    // Reached only when a carrier was sent. Pickups placed by spawnPowerupAtPosition are not added
    // here.
    ++powerupsDropped;
}

void PowerupController::trySpawnPowerup(const Ref<EnemyController>& deadEnemy) {
    lastDeath_ = deadEnemy->object().position();
    // The mark is cleared before the second test, so this death uses it up even if no collectable
    // is wanted.
    if (std::exchange(nextDeathDropsCollectable, false) && wantedCollectable())
        spawnCollectableAtPosition(deadEnemy->object().position());
    // Such an enemy brings a carrier from a spawn point in place of a coin where it died.
    if (deadEnemy->shouldDropPowerup) return spawnPowerup();
    const std::string key =
        drop(EnvironmentController::stringForKey("coin drop loot table"), POWERUP_ENEMY_DROP_RANDOM_KEY);
    spawnCoinAtPosition(deadEnemy->object().position(), key);
}

void PowerupController::spawBossPowerup(const Ref<EnemyController>& boss) {
    // Must be set before the command runs, because dropPowerup and dropPowerupInRadius place their
    // pickups by it.
    lastDeath_ = boss->object().position();
    CommandDispatch::run("bossDeathPowerupDrop");
}

void PowerupController::spawnBossPart(const Ref<EnemyController>& boss) {
    // The boss need not be dead: here the position serves as the place for the part's drops.
    lastDeath_ = boss->object().position();
    CommandDispatch::run("bossPartPowerupDrop");
    forceCoinsToPickup();  // nobody shall have to fetch coins from under the boss's guns
}

// --- Collectables

const CollectableMeta* PowerupController::wantedCollectable() const {
    // The character's collectable goes before the terrain's. One whose unlock has been reached is
    // passed over, so the terrain's can take its place. The result points into collectables and
    // should be used at once, not kept.
    for (const std::string& key : {GameController::instance()->currentCharacterKey, terrainTable}) {
        const auto found = collectables.find(key);
        if (found != collectables.end() && !EconomyController::itemIsUnlocked(found->second.stopCollectingUnlock))
            return &found->second;
    }
    return nullptr;
}

void PowerupController::spawnCollectable() {
    ZDebug::Log("SPAWN COLLECTABLE ----------------------------");
    const CollectableMeta* collectable = wantedCollectable();
    if (!collectable) return;
    ZDebug::Log("[COLLECTABLES] findCollectible: ", collectable->itemID);
    const Ref<EnemySpawnPoint> point =
        PlaylistController::instance()->enemySpawnPointWithKey(drop(spawnPointTable, COLLECTABLE_RANDOM_KEY));
    // The carrier brings itemID itself, whereas spawnCollectableAtPosition draws a key from the
    // collectable's loot table.
    if (point) point->spawnEnemy(collectable->itemID, kCarrierDelay);
    ZDebug::Log("[COLLECTABLES] Dropped: ", collectable->itemID);
}

void PowerupController::spawnCollectableAtPosition(const Vector3& position) {
    if (const CollectableMeta* collectable = wantedCollectable())
        spawnPowerupAtPosition(drop(collectable->lootTable, COLLECTABLE_RANDOM_KEY), position);
}

float PowerupController::spawnIntervalForCurrentTerrain() {
    const CollectableMeta* collectable = wantedCollectable();
    // A result of -1 means that there is nothing to collect, so callers must test for it before
    // using it as a time.
    return collectable ? collectable->spawnInterval : -1;
}

// PowerupCoin answers this message by switching to its forced flight to the ship.
void PowerupController::forceCoinsToPickup() { powerupContainer->broadcast("forceCoinsToPickup"); }

void PowerupController::gameClearNotification() {
    // Loops over a copy, since returning an object can change the container's list of children.
    for (SceneObject* child : std::vector(powerupContainer->children()))
        ObjectFactory::instance()->returnPooledObject(child);
    // The enabled collectables and the terrain key are not touched, so they carry over into the
    // next run.
    powerupsPickedUp = powerupsDropped = 0;
    nextPlaneDropsPowerup = nextDeathDropsCollectable = false;
    lastDeath_.reset();
}

}  // namespace game
