// How a wave is played.
#include <cmath>

#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "devtools/debug/DebugStatusController.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/movers/MovementFrustrum.h"
#include "enemies/waves/EnemyFleetTemplate.h"
#include "enemies/waves/EnemySpawnPoint.h"
#include "enemies/waves/WaveDefinition.h"
#include "enemies/zones/MovementZoneHoming.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "gameflow/playlist/PlaylistController.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"

namespace game {
namespace {

// Also the step by which reasonToEnd moves its clocks, so the wait between checks and the time
// counted change together.
constexpr float kEndCheckInterval = 0.25f;  // seconds
// Shared by spawnNext and fillFleet, which leave the remaining enemies to the following frames.
constexpr int kMostInOneFrame = 5;

LootDropTableController& loot() { return LootDropTableController::instance(); }

// The tables are handed the same key, so the number and order of draws decide what a seed brings.
// Adding, dropping or moving a single draw shifts the ones after it.
PRNG& enemyStream() { return DeterministicController::instance()->RandomForKey(WaveDefinition::ENEMIES_RANDOM_KEY); }

// The end has to be exclusive, because anyOf passes the size of a list and uses the result as an
// index.
int drawn(int end) { return enemyStream().Range(0, end); }

// The list must not be empty, as at() would throw. chooseSpawnPoint tests for that first, and
// preload sees to it that the enemy list has an entry.
template <class T>
const T& anyOf(const std::vector<T>& list) {
    return list.at(std::size_t(drawn(int(list.size()))));
}

}  // namespace

// --- What grows with the run

float WaveDefinition::difficulty(DifficultyCountType type) const { return myController->difficultyForCountType(type); }

float WaveDefinition::speedNow() const {
    // A speed of 4 with a factor of 0.5 gives 5.5 at difficulty 3, and at difficulty 20 the 14 is
    // cut to a maximum of 10. std::clamp needs its upper bound to be no less than the lower one,
    // so with a maximum set too low the minimum wins.
    return std::clamp(movementSpeed + speedDifficultyFactor * difficulty(speedDifficultyCountType), movementSpeedMin,
                      std::max(movementSpeedMin, movementSpeedMax));
}

float WaveDefinition::bulletSpeedNow() const {
    return std::clamp(bulletSpeed + bulletSpeedDifficultyFactor * difficulty(bulletSpeedDifficultyCountType),
                      bulletSpeedMin, std::max(bulletSpeedMin, bulletSpeedMax));
}

bool WaveDefinition::shoots(bool always, int trueAfterCount, DifficultyCountType type) const {
    if (!showsShootsExtras) return always;
    // The difficulty is cut to a whole number first: with a threshold of 3, 2.9 does not fire yet
    // and 3.0 does.
    return trueAfterCount >= 0 && int(difficulty(type)) >= trueAfterCount;
}

bool WaveDefinition::canSpawnAnotherEnemy() const {
    // The budget is compared before an enemy is added, so the last one may exceed it. With a
    // budget of 50 and enemies of 20 health, the totals 0, 20 and 40 each allow one more, and
    // spawning stops at 60.
    if (countType == WaveCountType::maxHealth)
        return totalHealth < float(spawnCountMaxHealth) + spawnCountMaxHealthDifficultyFactor *
                                                              difficulty(spawnCountMaxHealthDifficultyCountType);
    // 10 enemies with a factor of 0.5 at difficulty 5 make 12.5, of which 12 come. The maximum
    // caps the grown number, and the base count too.
    const float count = float(spawnCount) + spawnCountDifficultyFactor * difficulty(spawnCountDifficultyCountType);
    return currentCount < int(std::floor(std::min(count, float(spawnCountMax))));
}

// --- The course of a wave

void WaveDefinition::play(PlaylistController& playlist, std::function<void()> completion) {
    startLoopSounds();
    if (DebugStatusController::isFed()) DebugStatusController::pushConsoleLine("[WAVE] Start: " + name);
    if (onlyPickFromStartOfList) enemyIndex = 0;
    totalWaveTime = 0;
    // Has to be set before preload and the countdown, which read difficulty and defaults through
    // it.
    myController = playlist;
    waveCompleteAction = std::move(completion);
    preload();
    // The clock of a timed wave starts before anything is spawned, so the initial delay is part of
    // its time.
    if (waveEndTriggerType == WaveEndTriggerType::timedWave) startCountdown();

    switch (shape) {
        case WaveShape::command:
            CommandDispatch::splitAndExecute(commandScript);
            spawningIsDone();
            break;
        case WaveShape::boss:
            // Bosses and fleets are created only after the delay. The enemies of the last two
            // shapes are created at once and carry the delay themselves.
            after(initialSpawnDelay, &WaveDefinition::spawnBoss);
            break;
        case WaveShape::fleet:
            after(initialSpawnDelay, &WaveDefinition::spawnFleet);
            break;
        case WaveShape::spline:
        case WaveShape::single:
            // With an initial delay of 2 and an interval of 0.5, the enemies get 2, 2.5, 3 and so
            // on as their movement delays.
            spawnDelay = initialSpawnDelay;
            spawnNext();
    }
}

// Takes up only the watch for the end. Nothing is chosen or spawned here, and the choices made by
// preload stay, but the time limit and the countdown of a timed wave start afresh.
void WaveDefinition::continueWave(PlaylistController& playlist, std::function<void()> completion) {
    ZDebug::Log("Wave continued: ", name);
    startLoopSounds();
    if (onlyPickFromStartOfList) enemyIndex = 0;
    totalWaveTime = 0;
    myController = playlist;
    ZDebug::Log("Current wave: ", description(), " chunk count:", difficulty(DifficultyCountType::missionCount));
    waveCompleteAction = std::move(completion);
    if (waveEndTriggerType == WaveEndTriggerType::timedWave)
        startCountdown();
    else
        checkForWaveEndLater();
}

// Steps take no arguments, so whatever one leaves for the next has to live in members, such as
// spawnDelay or fleet.
void WaveDefinition::after(float seconds, void (WaveDefinition::*step)()) {
    afterPlay(*myController, seconds, [self = Ref(this), step] { (*self.*step)(); });
}

void WaveDefinition::onNextFrame(void (WaveDefinition::*step)()) {
    AnimationHelper::playOnNextFrame(myController, [self = Ref(this), step] { (*self.*step)(); });
}

void WaveDefinition::preload() {
    using enum WaveFormationMovementType;
    // The spawn point, orientation, movement and enemy list are chosen in this fixed order,
    // because each may draw from the shared stream.
    activeSpawnPointKey = chooseSpawnPointOrDefault();
    // The draw covers the values 0 to 3, so the orientations that chance may bring have to be the
    // first four of the enum.
    activeOrientation =
        enemyOrientation == WaveEnemyOrientation::random ? WaveEnemyOrientation(drawn(4)) : enemyOrientation;
    activeMovement = formationMovement;
    // Draws from the first eight movements and repeats while it hits zoneJumper, which a wave gets
    // only when it asks for it by name. A repeat uses up another draw.
    if (formationMovement == random) do
            activeMovement = WaveFormationMovementType(drawn(8));
        while (activeMovement == zoneJumper);
    activeEnemyList = chooseEnemyList();
    // A plain list or a table can come back empty. The default goes in before the bag is filled,
    // so every pick type has something to pick from.
    if (activeEnemyList.empty()) activeEnemyList = {myController->defaultEnemyKey};
    activeEnemyBag.Clear();
    activeEnemyBag.AddRange(activeEnemyList);
    currentCount = 0;
    totalHealth = 0;
    // Makes nextEnemy draw a new single enemy for this wave and then stay with it.
    pickOneEnemy.clear();
}

std::string WaveDefinition::chooseSpawnPoint() {
    const int count = myController->valueForCountType(spawnChunkCountType);
    switch (waveSpawnType) {
        case WaveSpawnType::lootTable:
            return loot().dropLoot(randomSpawnTable, ENEMIES_RANDOM_KEY);
        case WaveSpawnType::lootBag:
            return loot().dropLootFromBag(randomSpawnTable, ENEMIES_RANDOM_KEY);
        case WaveSpawnType::chunkedLootTable:
            return loot().dropChunkedLoot(randomSpawnTable, count, ENEMIES_RANDOM_KEY);
        case WaveSpawnType::chunkedLootBag:
            return loot().dropChunkedLootFromBag(randomSpawnTable, count, ENEMIES_RANDOM_KEY);
        case WaveSpawnType::randomList:
            // An empty list gives "none" without using up a draw.
            return spawns.empty() ? "none" : anyOf(spawns);
    }
    return "none";
}

// Swaps the marker "none" for the playlist's default point, so a wave without a usable table still
// has a key to spawn with.
std::string WaveDefinition::chooseSpawnPointOrDefault() {
    const std::string key = chooseSpawnPoint();
    return key == "none" ? myController->defaultSpawnPoint : key;
}

std::vector<std::string> WaveDefinition::combinedEnemyTags() {
    std::vector<std::string> all = enemyTags;
    if (const Ref<QuestDefinition> quest = myController->currentQuest) {
        const std::string theme = themeToTag(quest->currentTheme);
        if (!theme.empty()) all.push_back(theme);
    }
    // One drop may hold several tags: "fire, None ,air" adds fire and air, as blanks are trimmed
    // and "none" is skipped in any case.
    if (addRandomTags)
        for (const std::string& piece : split(
                 loot().dropChunkedLoot(randomTagChunkedTable, int(difficulty(randomTagChunkType)), ENEMIES_RANDOM_KEY),
                 ','))
            if (const std::string tag = trimmed(piece); lowered(tag) != "none") all.push_back(tag);
    if (useTerrainTags) all.push_back(terrainTag);
    return all;
}

// Returns all candidates, not the picks. Picking one for each spawn is left to nextEnemy, so a
// loot table is asked here for its whole content and gets no random key.
std::vector<std::string> WaveDefinition::chooseEnemyList() {
    switch (enemyFilter) {
        case MultiListType::list:
            return enemies;
        case MultiListType::lootTable:
        case MultiListType::lootBag:
        case MultiListType::chunkedLootBag:
            return loot().allLootInTable(enemyLootTable);
        case MultiListType::tags: {
            std::vector<std::string> ids =
                EnemyInfoController::instance()->allEnemyIDsThatMatchTags(combinedEnemyTags());
            return ids.empty() ? std::vector{myController->defaultEnemyKey} : ids;
        }
        default:
            ZDebug::Log("Enemy Filter exited to default");
            return {myController->defaultEnemyKey};
    }
}

std::string WaveDefinition::nextEnemy() {
    switch (pickType) {
        case WaveEnemyPickType::random:
            return anyOf(activeEnemyList);
        case WaveEnemyPickType::shuffle:
            return activeEnemyBag.Next(enemyStream().value());
        case WaveEnemyPickType::pickOne:
            if (pickOneEnemy.empty()) pickOneEnemy = anyOf(activeEnemyList);
            return pickOneEnemy;
        default:
            // The index outlives the wave: with three enemies, a wave of four takes 0, 1, 2, 0 and
            // the next one begins at 1, unless picking starts afresh. It is tested before use
            // because the list may be shorter this time.
            if (enemyIndex >= int(activeEnemyList.size())) enemyIndex = 0;
            return activeEnemyList[std::size_t(enemyIndex++)];
    }
}

// --- Spawning

void WaveDefinition::spawnNext() {
    const float healthBefore = totalHealth;
    // Twelve enemies come as five, five and two over three frames. The delay is a member and goes
    // on rising across those frames, so the spacing in time does not depend on the rounds.
    for (int budget = kMostInOneFrame; canSpawnAnotherEnemy(); spawnDelay += spawnInterval) {
        if (budget-- == 0) {
            // Enemies without health never fill a budget of health: a whole round that added nothing is the last one.
            if (countType == WaveCountType::maxHealth && totalHealth == healthBefore) break;
            return onNextFrame(&WaveDefinition::spawnNext);
        }
        spawnEnemy(nextEnemy(), spawnDelay);
    }
    spawningIsDone();
}

void WaveDefinition::spawnEnemy(const std::string& id, float movementDelay) {
    const Ref<EnemySpawnPoint> point = myController->enemySpawnPointWithKey(activeSpawnPointKey);
    // The point was looked up just before, so this draw counts for the next enemy, and the first
    // one uses the key from preload.
    if (newSpawnForEachEnemy) activeSpawnPointKey = chooseSpawnPointOrDefault();
    const Ref<SceneObject> enemy = point ? point->spawnEnemy(id, movementDelay) : nullptr;
    // Counts even when no enemy came. Otherwise a missing point or blueprint would leave the count
    // unfilled and spawning would go on frame after frame.
    ++currentCount;
    countHealth(id);
    if (!enemy) return;
    // The borrowed mover has to be attached before it can be set up. Without the assignment the
    // enemy keeps the one it has.
    if (shape == WaveShape::single && assignMovementToFleet)
        prepareMover(*point->attachMover(*enemy->component<EnemyController>(), activeMovement));
    // A boss gets none of the wave's speed, alignment or gun settings.
    if (shape != WaveShape::boss) configure(*enemy);
}

void WaveDefinition::configure(SceneObject& enemy) {
    enemy.broadcast("alignEnemy", int(activeOrientation));
    enemy.send("setSpeed", speedNow());
    enemy.send("setExitSpeed", exitSpeedFactor);
    if (adjustShotDelay)
        enemy.send("setInitialShotDelayOnGuns", countVsDelay(difficulty(shotDelayDifficultyCountType)));
    // Flight and bullet speed are added, so the wave's bullet speed is what a shot has over its
    // enemy: 4 and 1.5 start the guns with 5.5. Zero is sent when the guns are off.
    enemy.send("startEnemyGuns", gunsActive ? speedNow() + bulletSpeedNow() : 0.0f);
}

void WaveDefinition::prepareMover(Movement& mover) {
    // These tests are not alternatives, as one mover may be of several of the types. A mover of
    // none of them is left as it is.
    if (auto* holder = dynamic_cast<MovementToStation*>(&mover)) {
        holder->shootsWhileInZone =
            shoots(shootsWhileInZone, shootsWhileInZoneTrueAfterCount, shootsWhileInZoneToggleCountType);
        holder->shootsWhileMoving =
            shoots(shootsWhileMoving, shootsWhileMovingTrueAfterCount, shootsWhileMovingToggleCountType);
    }
    if (auto* frustrum = dynamic_cast<MovementFrustrum*>(&mover)) {
        frustrum->viewportPosition = frustrumMovementViewportPosition;
        frustrum->hoversAroundZone = hoversInZone;
        frustrum->hoverSpeed = zoneHoverSpeed;
    }
    if (auto* homing = dynamic_cast<MovementZoneHoming*>(&mover)) {
        homing->exitSpeed = zoneExitSpeed;
        homing->redirectDuration = redirectDuration;
        homing->turnSpeed = turnSpeed;
    }
    if (auto* jumper = dynamic_cast<MovementZoneJumper*>(&mover)) {
        jumper->zoneType = zoneJumperZones;
        jumper->loiterTime = zoneLoiterTime;
        // Comes after the zone type and loiter time are set, so that the new start finds them in
        // place.
        jumper->restart();
    }
}

void WaveDefinition::countHealth(const std::string& id) {
    // An unknown enemy adds no health, which is one way for a whole round in spawnNext to add
    // nothing.
    if (const auto info = EnemyInfoController::instance()->infoForEnemy(id))
        totalHealth += info->health;
    else
        ZDebug::Log("CANNOT FIND DEFINITION FOR ENEMY: ", id);
}

void WaveDefinition::spawnBoss() {
    // Can come before the boss is placed, because the first look at the end is a check interval
    // away.
    spawningIsDone();
    spawnEnemy(nextEnemy(), 0);
}

void WaveDefinition::spawnFleet() {
    // A random formation does not draw but stands for the cloud, so the template is looked up as
    // "fleet cloud key".
    const std::string formation = formationType == WaveFormationType::random ? "cloud" : nameOf(formationType);
    fleet = myController->spawnTemplateAtPoint(EnvironmentController::stringForKey("fleet " + formation + " key"),
                                               activeSpawnPointKey);
    // Without a template no enemies come, but the watch for the end must still start or the wave
    // would never complete.
    if (!fleet) return spawningIsDone();
    fleet->resetTemplate();
    fillFleet();
}

void WaveDefinition::fillFleet() {
    // A full formation still draws and counts, so that later waves get the same draws whatever its size. Only a
    // budget of health would never fill that way.
    const auto goesOn = [this] {
        return canSpawnAnotherEnemy() && !(countType == WaveCountType::maxHealth && fleet->isFull());
    };
    for (int budget = kMostInOneFrame; budget > 0 && goesOn(); --budget) {
        const std::string id = nextEnemy();
        const Ref<SceneObject> enemy = fleet->spawnEnemy(id, activeMovement, assignMovementToFleet);
        ++currentCount;
        // An enemy that the fleet did not take has used up its pick and its place in the count,
        // but adds no health.
        if (!enemy) continue;
        if (assignMovementToFleet) prepareMover(*enemy->component<EnemyController>()->mover);
        configure(*enemy);
        countHealth(id);
    }
    // Asked once more to tell a used-up frame budget from a finished fleet.
    if (goesOn()) return onNextFrame(&WaveDefinition::fillFleet);
    spawningIsDone();
    // Only now, as the frames before were still filling this template.
    fleet->object().send("returnSelfToPool");
}

// --- The end

float WaveDefinition::waveTimeNow() const {
    // Difficulty shortens the wave: 30 seconds with a factor of 2 at difficulty 5 leave 20. The
    // result may fall below zero, which startCountdown treats as over.
    return waveTime - waveTimeDifficultyFactor * difficulty(waveTimeDifficultyCountType);
}

void WaveDefinition::startCountdown() {
    waveEndTimeCountdown = waveTimeNow();
    // Times shorter than one check interval are too fine for the regular check. Almost nothing
    // ends on the next frame, 0.1 seconds gets a delay of its own, and 20 seconds is left to the
    // checks.
    if (waveEndTimeCountdown < 0.01f)
        onNextFrame(&WaveDefinition::waveDidEnd);
    else if (waveEndTimeCountdown < kEndCheckInterval)
        after(waveEndTimeCountdown, &WaveDefinition::waveDidEnd);
    else
        checkForWaveEndLater();
}

void WaveDefinition::spawningIsDone() {
    if (waveEndTriggerType != WaveEndTriggerType::timedWave)
        checkForWaveEndLater();  // a timed wave is watched from its start
}

void WaveDefinition::checkForWaveEndLater() { after(kEndCheckInterval, &WaveDefinition::checkForWaveEnd); }

void WaveDefinition::checkForWaveEnd() {
    const Ref<GameController> game = GameController::instance();
    // Asks again later without calling reasonToEnd, so neither the time limit nor the countdown
    // moves while the game is paused or the player is inactive.
    if (!game->playerIsActive || game->gameIsPaused) return checkForWaveEndLater();
    const std::string reason = reasonToEnd();
    if (reason.empty()) return checkForWaveEndLater();
    ZDebug::Log("[WAVE]: WAVE END! ", reason);
    waveDidEnd();
}

std::string WaveDefinition::reasonToEnd() {
    // Asking has an effect, as the clocks move on by one interval, so this may be called only once
    // per check.
    totalWaveTime += kEndCheckInterval;
    // The limit comes before the triggers and holds for all of them. A negative one means no
    // limit.
    if (maxWaveTime >= 0 && totalWaveTime > maxWaveTime)
        return "PAST MAX TIME! " + toText(totalWaveTime) + " " + toText(maxWaveTime);
    const Ref<EnemyInfoController> enemiesNow = EnemyInfoController::instance();
    if (waveEndTriggerType == WaveEndTriggerType::lessThanUnits) {
        // Difficulty lowers the mark: 3 units with a factor of 0.5 at difficulty 2 end the wave
        // once two or fewer enemies are active.
        const float least =
            float(minimumUnits) - minimumUnitsDifficultyFactor * difficulty(minimumUnitsDifficultyCountType);
        // A wave of commands brings no enemies of its own to wait for.
        return least >= float(enemiesNow->activeEnemyCount()) || shape == WaveShape::command
                   ? "LESS THAN UNITS! " + toText(least)
                   : "";
    }
    if (waveEndTriggerType == WaveEndTriggerType::lessThanHealth) {
        const float least =
            minimumHealth - minimumHealthDifficultyFactor * difficulty(minimumHealthDifficultyCountType);
        return least >= enemiesNow->activeHealthOnScreen() || shape == WaveShape::command
                   ? "LESS THAN HEALTH! " + toText(least)
                   : "";
    }
    // Reached by waves that end neither by units nor by health. One second ends at the fifth
    // check, as the fourth leaves exactly 0 and only less than 0 counts.
    waveEndTimeCountdown -= kEndCheckInterval;
    if (waveEndTimeCountdown < 0) return "TIMER COUNTDOWN!";
    return shortcutWaveTimeForZeroEnemies && enemiesNow->activeEnemyCount() == 0 ? "ZERO ENEMY SHORTCUT!" : "";
}

void WaveDefinition::waveDidEnd() {
    stopLoopSounds();
    if (onlyPickFromStartOfList) enemyIndex = 0;
    // The completion waits a frame, so what it starts comes after the enemies have been told to
    // leave. Without the forced exit it runs within this call and no notice is sent.
    if (forceExit) {
        post("ForceAllEnemiesToExitNotification");
        onNextFrame(&WaveDefinition::complete);
    } else {
        complete();
    }
}

void WaveDefinition::complete() {
    // The member is emptied before the call, so a second end does nothing, and an action that
    // plays this wave again can store a new completion without losing it.
    if (const auto action = std::exchange(waveCompleteAction, nullptr)) action();
}

// --- Its sound

void WaveDefinition::startLoopSounds() {
    // Clears the loop and observers of an earlier start, so that playing or continuing again does
    // not double them.
    stopLoopSounds();
    const Ref<SoundController> sounds = SoundController::instance();
    if (!sounds) return;
    // These names have to match the list in stopLoopSounds, which removes the observers by object
    // and name.
    for (const char* end : {"PlayerShouldContinueNotification", "PlayerDidDieNotification"})
        NotificationServer::instance().addObserver(&sounds->object(), end, [self = Ref(this)] {
            if (self) self->stopLoopSounds();
        });
    loopController = sounds->playEnemyWaveLoopEvent(name);
}

void WaveDefinition::stopLoopSounds() {
    if (const Ref<SoundController> sounds = SoundController::instance())
        for (const char* end : {"PlayerShouldContinueNotification", "PlayerDidDieNotification"})
            NotificationServer::instance().removeObserver(&sounds->object(), end);
    // May run several times for one wave, from a new start, the end or a notification. The cleared
    // reference makes further calls do nothing to the source.
    if (loopController) loopController->stopSource();
    loopController = nullptr;
}

}  // namespace game
