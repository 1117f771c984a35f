/*
 * Runs one course of a wave, from its first spawn to the completion callback. `play` draws the
 * spawn point, orientation, movement and enemy list once, then branches by shape into a script, a
 * boss, a fleet or a row of single spawns; `continueWave` skips all that and only arms the end.
 * Large spawns are spread over frames and finish in `spawningIsDone`, while a check that keeps
 * rescheduling itself decides when `waveDidEnd` is due. Delayed steps use `shared_from_this`, so a
 * run has to be owned by a `shared_ptr` before it is played. The draws share one random stream, so
 * their number and order decide what a seed produces.
 */
#include "enemies/waves/WaveRun.h"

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
#include "enemies/zones/MovementZoneHoming.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/Newcomers.h"
#include "gameflow/PlayTime.h"
#include "gameflow/playlist/PlaylistController.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"

namespace game {
namespace {

// Also the step by which `reasonToEnd` moves its clocks, so the delay between checks and the time
// counted stay the same number.
constexpr float kEndCheckInterval = 0.25f;  // seconds
constexpr int kMostInOneFrame = 5;

constexpr const char* kEnemyStream = WaveDefinition::ENEMIES_RANDOM_KEY;
constexpr const char* kSilencedBy[] = {"PlayerShouldContinueNotification", "PlayerDidDieNotification"};

LootDropTableController& loot() { return LootDropTableController::instance(); }

PRNG& enemyStream() { return DeterministicController::instance()->RandomForKey(kEnemyStream); }

// Callers rely on `end` being excluded: `anyOf` passes the size of a list and uses the result as
// an index.
int drawn(int end) { return enemyStream().Range(0, end); }

// The list must not be empty, as `at` throws for an index outside it. `chooseSpawnPoint` tests for
// that first, and `preload` puts a default enemy into an empty list.
template <class T>
const T& anyOf(const std::vector<T>& list) {
    return list.at(std::size_t(drawn(int(list.size()))));
}

}  // namespace

// --- What grows with the run

float WaveRun::difficulty(DifficultyCountType type) const { return myController->difficultyForCountType(type); }

// `std::clamp` is undefined when its upper bound is below its lower one, hence the inner `max`:
// with a minimum of 2 and a maximum of 1 the speed is 2.
float WaveRun::speedNow() const {
    return std::clamp(wave->movementSpeed + wave->speedDifficultyFactor * difficulty(wave->speedDifficultyCountType),
                      wave->movementSpeedMin, std::max(wave->movementSpeedMin, wave->movementSpeedMax));
}

float WaveRun::bulletSpeedNow() const {
    return std::clamp(
        wave->bulletSpeed + wave->bulletSpeedDifficultyFactor * difficulty(wave->bulletSpeedDifficultyCountType),
        wave->bulletSpeedMin, std::max(wave->bulletSpeedMin, wave->bulletSpeedMax));
}

// Without `showsShootsExtras` the plain flag decides. With it the flag is ignored and the
// difficulty, cut to a whole number, must reach the count: for a count of 3, 2.9 is not enough and
// 3 is. A negative count means no shooting.
bool WaveRun::shoots(bool always, int trueAfterCount, DifficultyCountType type) const {
    if (!wave->showsShootsExtras) return always;
    return trueAfterCount >= 0 && int(difficulty(type)) >= trueAfterCount;
}

bool WaveRun::canSpawnAnotherEnemy() const {
    // The sum is compared before the next enemy is added, so the last one may overshoot: with a
    // budget of 100 and 90 used, an enemy of 50 still comes and brings it to 140.
    if (wave->countType == WaveCountType::maxHealth)
        return totalHealth <
               float(wave->spawnCountMaxHealth) +
                   wave->spawnCountMaxHealthDifficultyFactor * difficulty(wave->spawnCountMaxHealthDifficultyCountType);
    // Fractions of an enemy are dropped: 3 plus 0.5 for each of 3 units of difficulty is 4.5 and
    // gives 4 enemies, unless `spawnCountMax` is lower.
    const float count =
        float(wave->spawnCount) + wave->spawnCountDifficultyFactor * difficulty(wave->spawnCountDifficultyCountType);
    return currentCount < int(std::floor(std::min(count, float(wave->spawnCountMax))));
}

// --- The course of a wave

WaveRun::WaveRun(WaveDefinition& definition, PlaylistController& playlist)
    : wave(definition), myController(playlist), ending(definition) {}

void WaveRun::play(std::function<void()> completion) {
    if (DebugStatusController::isFed()) DebugStatusController::pushConsoleLine("[WAVE] Start: " + wave->name);
    begin(std::move(completion));
    preload();
    // The clock of a timed wave starts before its first enemy, so the initial delay and the
    // spawning use up part of the wave's time.
    if (ending.waveEndTriggerType == WaveEndTriggerType::timedWave) startCountdown();

    switch (wave->shape) {
        case WaveShape::command:
            return runScript();
        case WaveShape::boss:
            return after(wave->initialSpawnDelay, &WaveRun::spawnBoss);
        case WaveShape::fleet:
            return after(wave->initialSpawnDelay, &WaveRun::spawnFleet);
        case WaveShape::spline:
        case WaveShape::single:
            // No timer is needed for these shapes: the enemies are made at once and each gets its
            // own delay before it moves. An initial delay of 1 and an interval of 0.5 give 1, 1.5,
            // 2 and so on.
            spawnDelay = wave->initialSpawnDelay;
            spawnNext();
    }
}

// Nothing is spawned here that would later reach `spawningIsDone`, so the check for the other
// triggers has to be started directly. A timed wave gets its full time again.
void WaveRun::continueWave(std::function<void()> completion) {
    ZDebug::Log("Wave continued: ", wave->name);
    begin(std::move(completion));
    ZDebug::Log("Current wave: ", wave->description(), " chunk count:", difficulty(DifficultyCountType::missionCount));
    if (ending.waveEndTriggerType == WaveEndTriggerType::timedWave)
        startCountdown();
    else
        checkForWaveEndLater();
}

void WaveRun::begin(std::function<void()> completion) {
    startLoopSounds();
    // The index lives in the wave's definition and so outlasts the run: without this flag a
    // sequential wave goes on in its list where the last run stopped.
    if (wave->onlyPickFromStartOfList) wave->enemyIndex = 0;
    totalWaveTime = 0;
    waveCompleteAction = std::move(completion);
}

// The captured shared pointer keeps the run alive until the step has been called or the routine is
// dropped.
void WaveRun::after(float seconds, void (WaveRun::*step)()) {
    afterPlay(*myController, seconds, [run = shared_from_this(), step] { (*run.*step)(); });
}

void WaveRun::onNextFrame(void (WaveRun::*step)()) {
    AnimationHelper::playOnNextFrame(myController, [run = shared_from_this(), step] { (*run.*step)(); });
}

// The order of these draws matters for repeatable runs: spawn point, orientation, movement, then
// whatever the enemy list draws for its tags.
void WaveRun::preload() {
    using enum WaveFormationMovementType;
    activeSpawnPointKey = chooseSpawnPointOrDefault();
    activeOrientation = wave->enemyOrientation == WaveEnemyOrientation::random ? WaveEnemyOrientation(drawn(4))
                                                                               : wave->enemyOrientation;
    activeMovement = wave->formationMovement;
    // `zoneJumper` is not accepted as a random movement and is drawn again, which takes one more
    // value from the stream.
    if (wave->formationMovement == random) do
            activeMovement = WaveFormationMovementType(drawn(8));
        while (activeMovement == zoneJumper);
    activeEnemyList = chooseEnemyList();
    if (activeEnemyList.empty()) activeEnemyList = {myController->defaultEnemyKey};
    for (std::string& enemy : activeEnemyList) enemy = Newcomers::standInFor(enemy);
    activeEnemyBag.AddRange(activeEnemyList);
}

std::string WaveRun::chooseSpawnPoint() const {
    const int count = myController->valueForCountType(wave->spawnChunkCountType);
    switch (wave->waveSpawnType) {
        case WaveSpawnType::lootTable:
            return loot().dropLoot(wave->randomSpawnTable, kEnemyStream);
        case WaveSpawnType::lootBag:
            return loot().dropLootFromBag(wave->randomSpawnTable, kEnemyStream);
        case WaveSpawnType::chunkedLootTable:
            return loot().dropChunkedLoot(wave->randomSpawnTable, count, kEnemyStream);
        case WaveSpawnType::chunkedLootBag:
            return loot().dropChunkedLootFromBag(wave->randomSpawnTable, count, kEnemyStream);
        case WaveSpawnType::randomList:
            return wave->spawns.empty() ? "none" : anyOf(wave->spawns);
    }
    return "none";
}

std::string WaveRun::chooseSpawnPointOrDefault() const {
    const std::string key = chooseSpawnPoint();
    return key == "none" ? myController->defaultSpawnPoint : key;
}

// The wave's own tags come first, then the quest's theme, the random tags and the terrain. The
// random loot is one string with commas between tags: "fast, None" adds only "fast".
std::vector<std::string> WaveRun::combinedEnemyTags() const {
    std::vector<std::string> all = wave->enemyTags;
    if (const Ref<QuestDefinition> quest = myController->currentQuest) {
        const std::string theme = themeToTag(quest->currentTheme);
        if (!theme.empty()) all.push_back(theme);
    }
    if (wave->addRandomTags)
        for (const std::string& piece :
             split(loot().dropChunkedLoot(wave->randomTagChunkedTable, int(difficulty(wave->randomTagChunkType)),
                                          kEnemyStream),
                   ','))
            if (const std::string tag = trimmed(piece); lowered(tag) != "none") all.push_back(tag);
    if (wave->useTerrainTags) all.push_back(wave->terrainTag);
    return all;
}

// For loot tables this returns the whole content rather than one drop; the choice for each enemy
// is left to `nextEnemy`. The result can be empty, which `preload` makes up for.
std::vector<std::string> WaveRun::chooseEnemyList() const {
    switch (wave->enemyFilter) {
        case MultiListType::list:
            return wave->enemies;
        case MultiListType::lootTable:
        case MultiListType::lootBag:
        case MultiListType::chunkedLootBag:
            return loot().allLootInTable(wave->enemyLootTable);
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

// `random` and `shuffle` take a value from the stream for each enemy, `pickOne` takes one for the
// whole run, and the sequential pick takes none.
std::string WaveRun::nextEnemy() {
    switch (wave->pickType) {
        case WaveEnemyPickType::random:
            return anyOf(activeEnemyList);
        case WaveEnemyPickType::shuffle:
            return activeEnemyBag.Next(enemyStream().value());
        case WaveEnemyPickType::pickOne:
            if (pickOneEnemy.empty()) pickOneEnemy = anyOf(activeEnemyList);
            return pickOneEnemy;
        default:
            // Tested before use, as the index may stem from an earlier run with a longer list.
            // With three enemies, an index of 3 goes back to 0.
            if (wave->enemyIndex >= int(activeEnemyList.size())) wave->enemyIndex = 0;
            return activeEnemyList[std::size_t(wave->enemyIndex++)];
    }
}

// --- Spawning

void WaveRun::runScript() {
    // If the commands have changed the playlist's `course`, this run does not arm an end check of
    // its own.
    const int before = myController->course;
    CommandDispatch::splitAndExecute(wave->commandScript);
    if (myController->course == before) spawningIsDone();
}

// Creates at most five enemies for each call and resumes on the next frame, so twelve take three
// frames: 5, 5 and 2. `spawnDelay` is a member, so the row of delays goes on unbroken across
// frames.
void WaveRun::spawnNext() {
    const float healthBefore = totalHealth;
    for (int budget = kMostInOneFrame; canSpawnAnotherEnemy(); spawnDelay += wave->spawnInterval) {
        if (budget-- == 0) {
            // Enemies without health never fill a budget of health: a whole round that added nothing is the last one.
            if (wave->countType == WaveCountType::maxHealth && totalHealth == healthBefore) break;
            return onNextFrame(&WaveRun::spawnNext);
        }
        spawnEnemy(nextEnemy(), spawnDelay);
    }
    spawningIsDone();
}

void WaveRun::spawnEnemy(const std::string& id, float movementDelay) {
    const Ref<EnemySpawnPoint> point = myController->enemySpawnPointWithKey(activeSpawnPointKey);
    // The point was looked up above, so this new key is for the next enemy; the first one uses the
    // point from `preload`.
    if (wave->newSpawnForEachEnemy) activeSpawnPointKey = chooseSpawnPointOrDefault();
    const Ref<SceneObject> enemy = point ? point->spawnEnemy(id, movementDelay) : nullptr;
    // Counted even when there is no point or no enemy came of it, since otherwise `spawnNext`
    // would keep trying without end.
    ++currentCount;
    countHealth(id);
    if (!enemy) return;
    if (wave->shape == WaveShape::single && wave->assignMovementToFleet)
        prepareMover(*point->attachMover(*enemy->component<EnemyController>(), activeMovement));
    // A boss is not sent the wave's orientation, speeds or gun settings.
    if (wave->shape != WaveShape::boss) configure(*enemy);
}

void WaveRun::configure(SceneObject& enemy) {
    enemy.broadcast("alignEnemy", int(activeOrientation));
    enemy.send("setSpeed", speedNow());
    enemy.send("setExitSpeed", wave->exitSpeedFactor);
    if (wave->adjustShotDelay)
        enemy.send("setInitialShotDelayOnGuns", wave->countVsDelay(difficulty(wave->shotDelayDifficultyCountType)));
    // The enemy's own speed is added, so that bullets outrun it by the wave's bullet speed: 3 and
    // 4 send 7. Zero is sent when the guns are inactive.
    enemy.send("startEnemyGuns", wave->gunsActive ? speedNow() + bulletSpeedNow() : 0.0f);
}

// The tests are separate rather than exclusive because the movers inherit from each other: a
// `MovementZoneHoming` is also a `MovementZoneJumper` and needs both sets of values.
void WaveRun::prepareMover(Movement& mover) {
    if (auto* holder = dynamic_cast<MovementToStation*>(&mover)) {
        holder->shootsWhileInZone = shoots(wave->shootsWhileInZone, wave->shootsWhileInZoneTrueAfterCount,
                                           wave->shootsWhileInZoneToggleCountType);
        holder->shootsWhileMoving = shoots(wave->shootsWhileMoving, wave->shootsWhileMovingTrueAfterCount,
                                           wave->shootsWhileMovingToggleCountType);
    }
    if (auto* frustrum = dynamic_cast<MovementFrustrum*>(&mover)) {
        frustrum->viewportPosition = wave->frustrumMovementViewportPosition;
        frustrum->hoversAroundZone = wave->hoversInZone;
        frustrum->hoverSpeed = wave->zoneHoverSpeed;
    }
    if (auto* homing = dynamic_cast<MovementZoneHoming*>(&mover)) {
        homing->exitSpeed = wave->zoneExitSpeed;
        homing->redirectDuration = wave->redirectDuration;
        homing->turnSpeed = wave->turnSpeed;
    }
    if (auto* jumper = dynamic_cast<MovementZoneJumper*>(&mover)) {
        jumper->zoneType = wave->zoneJumperZones;
        jumper->loiterTime = wave->zoneLoiterTime;
        // Has to follow the assignments, so that the mover starts over with the wave's zones and
        // loiter time. For a homing mover this also switches `homingMode` back on.
        jumper->restart();
    }
}

void WaveRun::countHealth(const std::string& id) {
    if (const auto info = EnemyInfoController::instance()->infoForEnemy(id))
        totalHealth += info->health;
    else
        ZDebug::Log("CANNOT FIND DEFINITION FOR ENEMY: ", id);
}

// Arming the end first does no harm, because the first check comes only after `kEndCheckInterval`,
// when the boss has already been spawned. There is one boss, whatever the spawn count says.
void WaveRun::spawnBoss() {
    spawningIsDone();
    spawnEnemy(nextEnemy(), 0);
}

void WaveRun::spawnFleet() {
    const std::string formation =
        wave->formationType == WaveFormationType::random ? "cloud" : nameOf(wave->formationType);
    fleet = myController->spawnTemplateAtPoint(EnvironmentController::stringForKey("fleet " + formation + " key"),
                                               activeSpawnPointKey);
    // Without a template there is nothing to fill, but the end must still be armed or a wave
    // waiting for units or health would never finish.
    if (!fleet) return spawningIsDone();
    fleet->resetTemplate();
    fillFleet();
}

void WaveRun::fillFleet() {
    // A full formation still draws and counts, so that later waves get the same draws whatever its size. Only a
    // budget of health would never fill that way.
    const auto goesOn = [this] {
        return canSpawnAnotherEnemy() && !(wave->countType == WaveCountType::maxHealth && fleet->isFull());
    };
    for (int budget = kMostInOneFrame; budget > 0 && goesOn(); --budget) {
        const std::string id = nextEnemy();
        const Ref<SceneObject> enemy = fleet->spawnEnemy(id, activeMovement, wave->assignMovementToFleet);
        ++currentCount;
        // The failed enemy has used up its place in the count, but adds no health.
        if (!enemy) continue;
        if (wave->assignMovementToFleet) prepareMover(*enemy->component<EnemyController>()->mover);
        configure(*enemy);
        countHealth(id);
    }
    // Asked again because the loop also stops when its budget is used up. With exactly five
    // enemies this is false and the fleet is finished in the same frame.
    if (goesOn()) return onNextFrame(&WaveRun::fillFleet);
    spawningIsDone();
    // Only now may the template go back to its pool, as `fillFleet` still needs it on the
    // following frames.
    fleet->object().send("returnSelfToPool");
}

// --- The end

float WaveRun::waveTimeNow() const {
    // A time of 10 with a factor of 0.5 gives 8 at difficulty 4. The result can reach zero or
    // less, which `startCountdown` handles.
    return ending.waveTime - ending.waveTimeDifficultyFactor * difficulty(ending.waveTimeDifficultyCountType);
}

// With no time left the wave ends on the next frame, not within `play`, which still has to start
// the spawning. A time shorter than one interval gets a single timer and skips the regular checks,
// including the one for `maxWaveTime`.
void WaveRun::startCountdown() {
    waveEndTimeCountdown = waveTimeNow();
    if (waveEndTimeCountdown < 0.01f)
        onNextFrame(&WaveRun::waveDidEnd);
    else if (waveEndTimeCountdown < kEndCheckInterval)
        after(waveEndTimeCountdown, &WaveRun::waveDidEnd);
    else
        checkForWaveEndLater();
}

// Triggers on units or health are armed only after spawning, since a screen that is still empty
// would meet them at once. Each call starts another chain of checks, so a run should get here
// once.
void WaveRun::spawningIsDone() {
    if (ending.waveEndTriggerType != WaveEndTriggerType::timedWave)
        checkForWaveEndLater();  // a timed wave is watched from its start
}

void WaveRun::checkForWaveEndLater() { after(kEndCheckInterval, &WaveRun::checkForWaveEnd); }

void WaveRun::checkForWaveEnd() {
    const Ref<GameController> game = GameController::instance();
    // Rescheduling before `reasonToEnd` is called keeps both clocks still while the game is paused
    // or the player is inactive.
    if (!game->playerIsActive || game->gameIsPaused) return checkForWaveEndLater();
    const std::string reason = reasonToEnd();
    if (reason.empty()) return checkForWaveEndLater();
    ZDebug::Log("[WAVE]: WAVE END! ", reason);
    waveDidEnd();
}

// Each call moves the clocks on by one interval, so it must be called exactly once for each check.
std::string WaveRun::reasonToEnd() {
    totalWaveTime += kEndCheckInterval;
    // Comes before the triggers and so limits them all. With a limit of 1, the fourth check stands
    // at exactly 1 and goes on; the fifth, at 1.25, ends the wave.
    if (ending.maxWaveTime >= 0 && totalWaveTime > ending.maxWaveTime)
        return "PAST MAX TIME! " + toText(totalWaveTime) + " " + toText(ending.maxWaveTime);
    const Ref<EnemyInfoController> enemiesNow = EnemyInfoController::instance();
    if (ending.waveEndTriggerType == WaveEndTriggerType::lessThanUnits) {
        // With a minimum of 4, a factor of 0.5 and a difficulty of 3 this is 2.5, so the wave ends
        // once two enemies are left, not three.
        const float least = float(ending.minimumUnits) -
                            ending.minimumUnitsDifficultyFactor * difficulty(ending.minimumUnitsDifficultyCountType);
        // A wave of commands brings no enemies of its own to wait for.
        return least >= float(enemiesNow->activeEnemyCount()) || wave->shape == WaveShape::command
                   ? "LESS THAN UNITS! " + toText(least)
                   : "";
    }
    if (ending.waveEndTriggerType == WaveEndTriggerType::lessThanHealth) {
        const float least = ending.minimumHealth -
                            ending.minimumHealthDifficultyFactor * difficulty(ending.minimumHealthDifficultyCountType);
        return least >= enemiesNow->activeHealthOnScreen() || wave->shape == WaveShape::command
                   ? "LESS THAN HEALTH! " + toText(least)
                   : "";
    }
    waveEndTimeCountdown -= kEndCheckInterval;
    if (waveEndTimeCountdown < 0) return "TIMER COUNTDOWN!";
    return ending.shortcutWaveTimeForZeroEnemies && enemiesNow->activeEnemyCount() == 0 ? "ZERO ENEMY SHORTCUT!" : "";
}

void WaveRun::waveDidEnd() {
    stopLoopSounds();
    if (wave->onlyPickFromStartOfList) wave->enemyIndex = 0;
    if (ending.forceExit) {
        post("ForceAllEnemiesToExitNotification");
        // Completion waits a frame, so that whatever it starts does not share the frame in which
        // the survivors are told to leave.
        onNextFrame(&WaveRun::complete);
    } else {
        complete();
    }
}

void WaveRun::complete() {
    // The member is emptied before the call, so the callback runs once at most, and a new one set
    // during the call is not wiped.
    if (const auto action = std::exchange(waveCompleteAction, nullptr)) action();
}

// --- Its sound

void WaveRun::startLoopSounds() {
    // Clears the observers and the source of an earlier `begin`, which would otherwise pile up
    // when the wave is continued.
    stopLoopSounds();
    const Ref<SoundController> sounds = SoundController::instance();
    if (!sounds) return;
    for (const char* each : kSilencedBy)
        NotificationServer::instance().addObserver(&sounds->object(), each, [run = weak_from_this()] {
            if (const auto self = run.lock()) self->stopLoopSounds();
        });
    loopController = sounds->playEnemyWaveLoopEvent(wave->name);
}

// Can be called repeatedly, as the end of the wave, a notification and a new start all come here.
// The observers must be removed with the same object and names under which they were added.
void WaveRun::stopLoopSounds() {
    if (const Ref<SoundController> sounds = SoundController::instance())
        for (const char* each : kSilencedBy) NotificationServer::instance().removeObserver(&sounds->object(), each);
    if (loopController) loopController->stopSource();
    loopController = nullptr;
}

}  // namespace game
