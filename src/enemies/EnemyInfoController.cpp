/*
 * Keeps two books: the enemy types, filled by config commands, and the enemies now alive, kept up
 * by notifications. bootstrap has to run first, since it registers the handlers for both. Config
 * lines then go through enemyConfig and addEnemy, and animationConfig adds a flip-book to a type
 * that is already there. Spawn, cull and destroy notifications change the active list, which the
 * range, health, knockback and targeting methods read. Difficulty scales are curves read at the
 * playlist's progress.
 */
#include "enemies/EnemyInfoController.h"

#include <algorithm>

#include "config/Command.h"
#include "config/CommandDispatch.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyController.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/extensions/MathfExtensions.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "gameflow/playlist/PlaylistController.h"
#include "screens/hud/EnemyTargetUI.h"

namespace game {

COMPONENT(EnemyInfoController) {
    FIELD(healthScaleCountType);
    FIELD(countVsHealthScale);
    FIELD(healthBossScaleCountType);
    FIELD(countVsBossHealthScale);
    FIELD(bossHealthCountType);
    FIELD(countVsBossHalfHealth);
    FIELD(countVsBossLowHealth);
    FIELD(knockbackPropigationSpeed);
    FIELD(poolableTargetKey);
    MESSAGE(bootstrap);
}

void EnemyInfoController::bootstrap() {
    enemyList.clear();
    enemyMap.clear();
    CommandDispatch& dispatcher = CommandDispatch::dispatcher();
    dispatcher.registerFunction("enemyConfig", *this, &EnemyInfoController::enemyConfig);
    dispatcher.registerFunction("animationConfig", *this, &EnemyInfoController::animationConfig);
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "EnemyWasDestroyedNotification", &EnemyInfoController::enemyWasKilled);
    server.addObserver(*this, "EnemyWasCulledNotification", &EnemyInfoController::enemyWasRemoved);
    server.addObserver(*this, "EnemyWasSpawnedNotification", &EnemyInfoController::enemyWasAdded);
    server.addObserver(*this, "GameShouldRestartNotification", &EnemyInfoController::gameShouldRestart);
}

// --- Types

void EnemyInfoController::enemyConfig(Command& command) {
    auto info = std::make_shared<EnemyInfo>();
    // The arguments are id, health, score and then the tags. The geometry takes the id as its
    // name.
    info->enemyID = info->defaultGeometry = command[1];
    info->health = MathfExtensions::parseFloat(command[2]);
    info->score = MathfExtensions::parseInt(command[3]);
    for (const std::string& tag : command.slicedArgList(4)) info->addTag(tag);
    addEnemy(std::move(info));
}

// Needs the type to be configured already: an unknown id sets an error on the command and changes
// no type. A second call for the same id replaces the whole flip-book, frames included.
void EnemyInfoController::animationConfig(Command& command) {
    const std::shared_ptr<EnemyInfo> info = infoForEnemy(command[1]);
    if (!info) return command.setError("syntax error: no emey with id: " + command[1]);
    info->attachAnimation(std::make_shared<AnimationInfo>());
    info->myAnimation->animID = command[1];
    info->myAnimation->fps = command.floatForArg(2);
    for (const std::string& frame : command.slicedArgList(3)) info->myAnimation->frames.push_back(trimmed(frame));
}

// A repeated id replaces the map entry, so infoForEnemy finds the newest. The move has to stay
// last, because the lines before it still read info.
void EnemyInfoController::addEnemy(std::shared_ptr<EnemyInfo> info) {
    enemyMap[info->enemyID] = info;
    allEnemyIDs_.push_back(info->enemyID);
    enemyList.push_back(std::move(info));
}

std::shared_ptr<EnemyInfo> EnemyInfoController::infoForEnemy(const std::string& id) const {
    const auto found = enemyMap.find(id);
    return found == enemyMap.end() ? nullptr : found->second;
}

// Filters by the current terrain as well as by the given tags, so the same tags can give other ids
// once the terrain changes. When nothing matches it logs an error and returns an empty list, which
// the caller must be ready for.
std::vector<std::string> EnemyInfoController::allEnemyIDsThatMatchTags(const std::vector<std::string>& tags) {
    const Ref<GameController> game = GameController::instance();
    const std::string terrain = game->currentTerrainTag();
    const std::vector<std::string>& terrains =
        LootDropTableController::instance().allLootInTable("all_terrain_tags_table");
    std::vector<std::string> ids;
    for (const auto& info : enemyList)
        if (info->matchesTags(tags, terrain, terrains)) ids.push_back(info->enemyID);
    if (ids.empty())
        ZDebug::LogError("NO ENEMIES FOUND THAT MATCH TAGS: ", SystemHelper::listToString(tags), "playing as - ",
                         (game->currentCharacterKey.empty() ? "unknown" : game->currentCharacterKey));
    return ids;
}

// --- Those alive

void EnemyInfoController::enemyWasAdded(const Ref<EnemyController>& enemy) {
    if (enemy) currentlyActiveEnemies_.push_back(enemy);
}

// Counts the kill and then takes the enemy off the list just as a cull does; the cull notification
// alone leaves the count as it is.
void EnemyInfoController::enemyWasKilled(const Ref<EnemyController>& enemy) {
    ++totalEnemyKilledCount;
    enemyWasRemoved(enemy);
}

// Looks the enemy up by id. One that is not on the list is passed over, so a cull notification
// after a destroy notification changes nothing.
void EnemyInfoController::enemyWasRemoved(const Ref<EnemyController>& enemy) {
    const auto found = std::ranges::find(currentlyActiveEnemies_, enemy.id(), &AnyRef::id);
    if (enemy && found != currentlyActiveEnemies_.end()) currentlyActiveEnemies_.erase(found);
}

void EnemyInfoController::gameShouldRestart() {
    // Drops the references only; no enemy is culled here.
    currentlyActiveEnemies_.clear();
    totalEnemyKilledCount = 0;
}

float EnemyInfoController::activeHealthOnScreen() const {
    float health = 0;
    for (const Ref<EnemyController>& enemy : currentlyActiveEnemies_) health += enemy->health;
    return health;
}

// Measures to the object's position, not to its collider, and the range itself counts: at range 5
// an enemy exactly 5 units away is included.
std::vector<Ref<EnemyController>> EnemyInfoController::enemiesWithinRange(const Vector3& point, float range) const {
    std::vector<Ref<EnemyController>> found;
    for (const Ref<EnemyController>& enemy : currentlyActiveEnemies_)
        if (distance(enemy->object().position(), point) <= range) found.push_back(enemy);
    return found;
}

void EnemyInfoController::knockbackAllActiveEnemies(const Vector3& point, float power, float damage) {
    knockbackAllActiveEnemies(point, power, knockbackPropigationSpeed, damage);
}

// Walks a copy, because a knocked back enemy may die, and its notification would then erase from
// the very list being looped over.
void EnemyInfoController::knockbackAllActiveEnemies(const Vector3& point, float power, float speed, float damage) {
    for (const Ref<EnemyController>& enemy : std::vector(currentlyActiveEnemies_))
        enemy->knockbackFromPosition(point, power, speed, damage);
}

// Culling can shrink the list through enemyWasRemoved, so this loop needs its copy too.
void EnemyInfoController::killAllActiveEnemies() {
    for (const Ref<EnemyController>& enemy : std::vector(currentlyActiveEnemies_)) enemy->cull();
}

// --- What grows with the run

namespace {
// The current count of the given type is the point at which the curve is read. With the default
// Curve::constant(1) a health scale stays 1 however far the run has come.
float byProgress(const Curve& curve, DifficultyCountType type) {
    return curve(PlaylistController::instance()->difficultyForCountType(type));
}
}  // namespace

float EnemyInfoController::globalHealthScale() { return byProgress(countVsHealthScale, healthScaleCountType); }
float EnemyInfoController::globalBossHealthScale() {
    return byProgress(countVsBossHealthScale, healthBossScaleCountType);
}
float EnemyInfoController::bossHalfHealth() { return byProgress(countVsBossHalfHealth, bossHealthCountType); }
float EnemyInfoController::bossLowHealth() { return byProgress(countVsBossLowHealth, bossHealthCountType); }

// --- The targeting computer of some pilots

void EnemyInfoController::activateTargetingSequence() {
    // Registered before the first call, so that a retry posted by targetNewEnemy finds its
    // observer.
    NotificationServer::instance().addObserver(*this, "targetNewEnemy", &EnemyInfoController::targetNewEnemy);
    targetNewEnemy();
}

// Also ends the retries: a post that is still waiting then finds no observer here.
void EnemyInfoController::endTargetingSequence() {
    NotificationServer::instance().removeObserver(&object(), "targetNewEnemy");
}

// With nobody alive it posts its own notification after 0.25 seconds, and so asks about four times
// a second until an enemy comes. Once one is picked no retry is posted; the next target needs
// another targetNewEnemy notification.
void EnemyInfoController::targetNewEnemy() {
    if (currentlyActiveEnemies_.empty()) {
        AnimationHelper::playAfterDelay(this, 0.25f, [] { post("targetNewEnemy"); });
        return;
    }
    const Ref<EnemyController> enemy = SystemHelper::randomElement(currentlyActiveEnemies_);
    const Ref<SceneObject> marker = ObjectFactory::instance()->pooledObject(poolableTargetKey);
    // Without a marker from the pool the pick is dropped.
    if (marker) marker->component<EnemyTargetUI>()->enemyTargeting = enemy;
}

void EnemyInfoController::updateStatusConsole() {
    // Leaves before the ids are gathered, so other builds do not pay for the list.
    if (!EnvironmentController::boolForKey("developmentBuild")) return;
    std::vector<std::string> ids;
    for (const Ref<EnemyController>& enemy : currentlyActiveEnemies_) ids.push_back(enemy->enemyID);
    ZDebug::LogYellow("ENEMIES: ", SystemHelper::listToString(ids));
}

}  // namespace game
