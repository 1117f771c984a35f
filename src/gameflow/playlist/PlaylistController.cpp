/*
 * Drives a run: it picks a quest, asks it for one mission after another, and picks the next quest
 * when no mission is left. Missions report back through callbacks, and the ends of missions and
 * quests raise the counters by which content and difficulty are chosen. Any step may run a command
 * that ends the run or begins another quest; the course number changes then, and code that was
 * under way compares it with its earlier value and stops. bootstrap() has to come first, as it
 * fills the content lists and finds the spawn points. A game over keeps the current mission so
 * that it can be continued.
 */
#include "gameflow/playlist/PlaylistController.h"

#include <algorithm>

#include "config/CommandDispatch.h"
#include "config/DeterministicController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "devtools/debug/DebugStatusController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/waves/EnemyFleetTemplate.h"
#include "enemies/waves/SpawnController.h"
#include "enemies/waves/WaveRun.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/GameController.h"
#include "gameflow/Newcomers.h"
#include "gameflow/PlayTime.h"
#include "gameflow/daily/CollectableAutoDroppper.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/GameModifier.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/Playbook.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "player/pickups/PowerupAutoDropper.h"
#include "services/analytics/GameState.h"

namespace game {

COMPONENT(PlaylistController) {
    FIELD_NAMING(defaultSpawnPoint, "spawn point");
    FIELD_NAMING(defaultEnemyKey, "enemy");
    FIELD(mainQuest);
    FIELD(tutorialQuest);
    FIELD(bonusQuestHolder);
    FIELD(thePlaybook);
    FIELD(autoDropper);
    FIELD(collectableDropper);
    FIELD(masterDifficulty);
    MESSAGE(bootstrap);
}

namespace {

constexpr int kMostStartsInOneFrame = 32;
constexpr float kTick = 0.1f;  // seconds between two steps of the progress display

const DailyMission* dailyMissionInPlay() {
    // The pointer is borrowed from the daily mission controller and is null in other flights.
    const Ref<DailyMissionController> daily = DailyMissionController::instance();
    return daily ? daily->currentDailyMission.get() : nullptr;
}

/// For the developers' console; the log has a word of its own.
void noteInDevelopment(const std::string& text) {
    if (DebugStatusController::isFed()) DebugStatusController::pushConsoleMisc(text);
}

template <class T>
void append(std::vector<Ref<T>>& list, const std::vector<Ref<T>>& holders, const std::string& kind,
            const std::string& kindInWords) {
    std::string last = "none";
    for (const Ref<T>& each : holders) {
        if (each) {
            // The last good name is kept so that the log can tell where in the playbook the empty
            // entry sits.
            last = each->name;
            list.push_back(each);
        } else {
            ZDebug::LogRed("NULL ", kind, " IN THE PLAYBOOK: (last ", kindInWords, " was: ", last, ")");
        }
    }
}

template <class T>
Ref<T> named(const std::vector<Ref<T>>& list, const std::string& name) {
    // Names are compared without regard to case, and the first match wins.
    const auto found = std::ranges::find(list, lowered(name), [](const Ref<T>& each) { return lowered(each->name); });
    return found == list.end() ? nullptr : *found;
}

template <class T>
void replaceOrAdd(std::vector<Ref<T>>& list, const Ref<T>& item) {
    // Entries of the same name in any case go first, so the list ends up with one, at its end.
    std::erase_if(list, [&](const Ref<T>& each) { return lowered(each->name) == lowered(item->name); });
    list.push_back(item);
}

}  // namespace

void PlaylistController::bootstrap() {
    loadLocalCaches();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "GameOverNotification", &PlaylistController::gameOverNotification);
    server.addObserver(*this, "StartNewQuestNotification", &PlaylistController::startNewQuest);
    server.addObserver(*this, "StartNewQuestByNameNotification", &PlaylistController::startNewQuestByName);
    server.addObserver(*this, "PlaylistShouldRestartNotification", &PlaylistController::playlistShouldRestart);
    spawns = findComponent<SpawnController>();
}

void PlaylistController::loadLocalCaches() {
    // The quest is dropped together with the lists, so this must not run in the middle of a
    // flight. Waves and missions added by hand are lost as well.
    currentQuest = nullptr;
    for (auto* list : {&missions, &foodMissions, &animalMissions, &botMissions}) list->clear();
    waves.clear();
    quests.clear();
    waveMap.clear();
    append(waves, thePlaybook->waveHolders, "WAVE", "wave");
    // Of two waves whose names differ only in case, the later one holds the entry in the map.
    for (const Ref<WaveDefinition>& wave : waves) waveMap[lowered(wave->name)] = wave;
    append(missions, thePlaybook->missionHolders, "MISSION", "mission");
    // Each theme starts with a copy of the general missions and adds its own, so the general list
    // has to be complete before this line.
    foodMissions = animalMissions = botMissions = missions;
    append(foodMissions, thePlaybook->foodMissions, "MISSION", "mission");
    append(animalMissions, thePlaybook->animalMissions, "MISSION", "mission");
    append(botMissions, thePlaybook->robotMissions, "MISSION", "mission");
    append(quests, thePlaybook->questHolders, "QUEST", "quest");
}

// --- Runs

void PlaylistController::resetCounters() {
    CommandDispatch::run("loadLootConfigs");
    ZDebug::Log("Resetting counters...");
    questCount = missionCount = waveCount = 0;
    if (autoDropper) autoDropper->autodropperIsActive = false;
    if (collectableDropper) collectableDropper->autodropperIsActive = false;
    timer = questProgress = 0;
    gameOver = false;  // of the flight before; also the lessons take time
}

void PlaylistController::startMainPlaylist() {
    resetCounters();
    // The difficulty can start a run at a later quest. This has to follow the reset, which sets
    // the count to 0, and come before the quest starts, because its first mission may be chosen by
    // the counters.
    if (const Ref<DifficultyController> difficulty = DifficultyController::instance())
        questCount = std::max(questCount, difficulty->startQuest());
    if (const DailyMission* mission = dailyMissionInPlay()) raiseCounters(*mission);
    startQuest(pickMainQuest());
}

void PlaylistController::raiseCounters(const DailyMission& mission) {
    const int first = DifficultyController::instance()->startQuest();
    for (const Ref<GameModifier>& modifier : mission.modifiers) {
        // With a first quest of 3 and a modifier that asks for 5, the quest count becomes 3 - 1 +
        // 5 = 7, unless it is higher already. The two counts below are then set to 7 at least.
        questCount = std::max(questCount, first - 1 + modifier->difficultyInitialQuestCount);
        missionCount = std::max(questCount, modifier->difficultyInitialMissionCount);
        waveCount = std::max(questCount, modifier->difficultyInitialWaveCount);
    }
}

void PlaylistController::startNewQuest() { startMainPlaylist(); }

void PlaylistController::startNewQuestByName(const Value& questName) {
    const std::string* name = questName.as<std::string>();
    // A value that is not a text clears the name, and the next quest is then picked in the usual
    // way.
    nextQuestName = name ? *name : "";
    ZDebug::Log("Next Quest Has Been Set to ", nextQuestName);
}

void PlaylistController::startTutorial() {
    resetCounters();
    startQuest(tutorialQuest);
}

void PlaylistController::startBonusRound() {
    ZDebug::Log("[PLAYLIST] bonus round started!");
    resetCounters();
    // Set after the reset and before the start. It stays set until bonusRoundEnd(), which a game
    // over calls as well.
    inBonusRound = true;
    startQuest(bonusQuestHolder);
}

void PlaylistController::bonusRoundEnd() {
    inBonusRound = false;
    currentMissionTag = "000";
}

/// On "extreme" even the gentle opening is a fight, and any other one is over before the first boss.
static bool alwaysOpensGently() {
    const Ref<DifficultyController> difficulty = DifficultyController::instance();
    return difficulty && difficulty->currentDifficulty == DifficultyLevel::Extreme;
}

Ref<QuestDefinition> PlaylistController::pickMainQuest() {
    // The requested name is taken out, so it serves for one quest. Without it the environment
    // setting decides, then the extreme difficulty with the main quest, and last a draw from the
    // loot table. A name that no quest bears ends at the main quest, too.
    std::string wanted = std::exchange(nextQuestName, {});
    if (wanted.empty()) wanted = EnvironmentController::stringForKey("firstQuest");  // for those who write quests
    if (wanted.empty() && alwaysOpensGently()) return mainQuest;
    if (wanted.empty())
        wanted = Newcomers::standInFor(LootDropTableController::instance().dropLoot("main_quest_table"));
    for (const Ref<QuestDefinition>& quest : quests) {
        ZDebug::Log("Checking quest: ", quest->name);
        if (lowered(quest->name) == lowered(wanted)) return quest;
    }
    ZDebug::LogRed("The Quest of name ", wanted, " CANNOT BE FOUND");
    return mainQuest;
}

void PlaylistController::startQuest(const Ref<QuestDefinition>& quest) {
    // This stops the progress display too, which is why it must come before the display is started
    // again.
    stopWaves();             // those of the quest before
    restartQuestProgress();  // first, so that a step which ends the run or the quest ends this, too
    beginQuest(quest);
}

void PlaylistController::stopWaves() {
    stopAll();
    // Loop sounds are stopped separately, as the wave run holds them and not a routine of this
    // class.
    if (waveRun) waveRun->stopLoopSounds();
}

void PlaylistController::beginQuest(const Ref<QuestDefinition>& quest) {
    // The new number tells steps still under way for the quest before that they must not go on.
    // questDidEnd() comes here directly, without startQuest(), so the progress display keeps
    // running from quest to quest.
    ++course;
    currentQuest = quest;
    currentMission = nullptr;
    // The quest is rewound before a mission is asked for, since the same quest object can be
    // played several times.
    quest->restart();
    startNowOrNextFrame(questsInFrame_, [this] { playFirstMission(); });
}

void PlaylistController::startNowOrNextFrame(int& startsInFrame, std::function<void()> start) {
    // Both counts are cleared at the first start in a new frame, before one of them is raised
    // below.
    if (std::exchange(countedFrame_, Time::frame) != Time::frame) questsInFrame_ = missionsInFrame_ = 0;
    // Quests whose missions end at once would call each other without a pause and freeze the game.
    // Up to 32 starts in a frame run directly; the 33rd is logged and put off to the next frame,
    // which also unwinds the stack.
    if (++startsInFrame <= kMostStartsInOneFrame) return start();
    engine::log::error("the quest \"" + currentQuest->name + "\" has no mission that can be played");
    AnimationHelper::playOnNextFrame(this, std::move(start));
}

bool PlaylistController::chooseMission() {
    const int before = course;
    currentMission = nullptr;
    const Ref<MissionDefinition> chosen = currentQuest->nextMission(*this);
    // Choosing may itself have begun another quest or ended the run. False tells the caller to do
    // nothing more, and the mission set by the newer course is left alone. True with no current
    // mission means that the quest has none to offer.
    if (course != before) return false;
    currentMission = chosen;
    return true;
}

void PlaylistController::playFirstMission() {
    if (!chooseMission()) return;
    if (currentMission) return playMission();
    noteInDevelopment("[PLAYLIST] NULL MISSION ON PLAY");
    // A quest that offers nothing at its start is asked once more before it counts as ended;
    // playNextMission() takes the first empty answer as the end.
    playMissionAfterNone("PLAY");
}

void PlaylistController::playNextMission() {
    if (chooseMission()) currentMission ? playMission() : questDidEnd();
}

void PlaylistController::playMissionAfterNone(const std::string& occasion) {
    // Both a quest's start and a continue without a mission come here. One further choice is made,
    // and if it fails, the quest ends and the next one begins.
    ZDebug::LogGreen("[PLAYLIST] CURRENT MISSION IS NULL ON ", occasion, "!");
    if (!chooseMission()) return;
    if (!currentMission) {
        ZDebug::Log("[PLAYLIST] CURRENT MISSION IS STILL NULL ON ", occasion, "! Starting next quest");
        noteInDevelopment("[PLAYLIST] START NEXT QUEST");
        return questDidEnd();
    }
    ZDebug::Log("[PLAYLIST] Starting next mission");
    noteInDevelopment("[PLAYLIST] START NEXT MISSION");
    playMission();
}

void PlaylistController::playMission() {
    const std::string title = "[" + std::to_string(missionCount) + "] " + currentMission->name;
    ZDebug::Log("current mission: ", title);
    noteInDevelopment("[MISSION] Start: " + title);
    // The callback keeps the controller alive and is handed to the mission anew here and on a
    // continue, since the mission replaces its stored one each time.
    currentMission->playMission(*this, [self = Ref(this)] { self->missionDidEnd(); });
}

void PlaylistController::missionDidEnd() {
    const int before = course;
    // Should the mission's last command end the run, a continue goes on with the next mission.
    const Ref<MissionDefinition> ended = std::exchange(currentMission, nullptr);
    ended->missionCompleted();
    ++missionCount;
    if (const Ref<DailyMissionController> daily = DailyMissionController::instance()) daily->SetPRNGsForNextMission();
    ZDebug::Log("Mission did end: ", ended->name);
    // If the completion command has ended the run or begun another quest, the next mission is left
    // to that course.
    if (course != before) return;
    // Missions are counted apart from quests, so a row of missions that end at once is broken up
    // after 32 as well.
    startNowOrNextFrame(missionsInFrame_, [this] { playNextMission(); });
}

void PlaylistController::questDidEnd() {
    const int before = course;
    ++questCount;
    ZDebug::Log("Quest did end: ", currentQuest->name);
    post("QuestDidEnd");
    post("QuestCompleted");
    // Observers of the two notifications can start a quest or end the run, and then no further
    // quest may begin here.
    if (course != before) return;
    ZDebug::Log(GameState::ToString());
    // A daily mission names its quest again at each end, so it repeats until the run is over.
    if (const DailyMission* mission = dailyMissionInPlay()) nextQuestName = mission->quest;
    // Without a requested name the main quest follows directly. The loot table is not drawn from
    // here, so pickMainQuest() is called just to resolve a name.
    beginQuest(nextQuestName.empty() ? mainQuest : pickMainQuest());
}

void PlaylistController::continuePlaylist() {
    gameOver = false;
    ZDebug::LogGreen("[PLAYLIST] continue! ", MissionName());
    restartDroppers();
    // The game over stopped the display's routine. It is started again without clearing the
    // progress, so the bar goes on from where it was.
    continueQuestProgress();
    // There is no mission if the last one's completion command ended the run, because
    // missionDidEnd() had already let go of it.
    if (!currentMission) {
        noteInDevelopment("[PLAYLIST] NULL MISSION ON CONTINUE");
        return playMissionAfterNone("CONTUNE");
    }
    ZDebug::Log("current mission: [", missionCount, "] ", currentMission->name);
    currentMission->continueMission(*this, [self = Ref(this)] { self->missionDidEnd(); });
}

void PlaylistController::gameOverNotification() {
    gameOver = true;
    // Raised before the mission's fail command runs, so that steps still under way see the change
    // and stop.
    ++course;
    stopWaves();
    if (inBonusRound) bonusRoundEnd();
    // The command runs after the waves have been stopped, so the stop does not hit what the
    // command starts. The mission itself stays current for a continue.
    if (currentMission) currentMission->missionFailed();
    stopAllDroppers();
    ZDebug::LogGreen("[PLAYLIST] gameover!", GameState::ToString());
}

void PlaylistController::playlistShouldRestart() { gameOver = false; }

void PlaylistController::startPowerupAutoDropper(float interval, float randomness) {
    if (autoDropper) autoDropper->startDropping(interval, randomness);
}
void PlaylistController::startCollectableAutoDropper(float interval, float randomness) {
    if (collectableDropper) collectableDropper->startDropping(interval, randomness);
}
void PlaylistController::stopAllDroppers() {
    if (autoDropper) autoDropper->stopDropping();
    if (collectableDropper) collectableDropper->stopDropping();
}
void PlaylistController::restartDroppers() {
    if (autoDropper) autoDropper->restart();
    if (collectableDropper) collectableDropper->restart();
}

void PlaylistController::endOfGameAnalytics() { ++EnemyKills[MissionName()]; }

void PlaylistController::update() {
    // The timer stands still in a pause and after a game over, and goes on with a continue.
    if (!gameOver && !GameController::instance()->gameIsPaused) timer += Time::delta;
}

// --- Progress

void PlaylistController::restartQuestProgress() {
    // Both values are cleared together: one is the share last reached, the other the progress on
    // display that creeps towards it.
    thisPercent = questProgress = 0;
    run(progressTicker());
}

void PlaylistController::continueQuestProgress() { run(progressTicker()); }

Routine PlaylistController::progressTicker() {
    for (;;) {
        co_await secondsOfPlay(kTick);
        // The routine outlives a missing quest and waits for the next one.
        if (!currentQuest) continue;
        const float part = currentQuest->completionPercent();
        if (part < thisPercent) thisPercent = 0;  // a new pass
        // When the share rises from 0.2 to 0.4, the display jumps to 0.2, the share reached
        // before, and then creeps on. Rises of up to 0.01 are passed over until they add up.
        if (part - thisPercent > 0.01f) questProgress = std::exchange(thisPercent, part);
        // The end of a quest is shown as full at once, without creeping.
        if (part > 0.99f) questProgress = 1;
        post("QuestProgressDidUpdateNotification", questProgress);
        // Each tick adds 0.002, but not beyond the share reached: the way from 0.2 to 0.4 takes
        // 100 ticks, or about 10 seconds of play.
        questProgress = std::min(questProgress + 0.002f, thisPercent);
    }
}

int PlaylistController::valueForCountType(DifficultyCountType type) {
    switch (type) {
        case DifficultyCountType::waveCount:
            return waveCount;
        case DifficultyCountType::questCount:
            return questCount;
        case DifficultyCountType::enemyCount:
            return EnemyInfoController::instance()->totalEnemyKilledCount;
        default:
            // The mission count also answers for types that have no case of their own.
            return missionCount;
    }
}

float PlaylistController::difficultyForCountType(DifficultyCountType type) {
    float value = float(valueForCountType(type));
    // The wave count alone is weighted before the master difficulty applies: 10 waves with an
    // increment of 0.5 and a master difficulty of 2 give 10 * 0.5 * 2 = 10.
    if (type == DifficultyCountType::waveCount)
        if (const Ref<DifficultyController> difficulty = DifficultyController::instance())
            value *= difficulty->waveIncrement();
    return value * masterDifficulty;
}

std::string PlaylistController::MissionName() const { return currentMission ? currentMission->name : ""; }

// --- Content by name

Ref<WaveDefinition> PlaylistController::waveWithName(const std::string& name) {
    const auto found = waveMap.find(lowered(name));
    // The map does not know waves that addWave() has brought in under a new name, so the list is
    // searched as well. An unknown name gives null.
    return found != waveMap.end() ? found->second : named(waves, name);
}

Ref<MissionDefinition> PlaylistController::missionWithName(const std::string& name, bool currentQuestOnly) {
    const Ref<MissionDefinition> mission = named(currentQuestOnly ? missionsForCurrentQuest() : missions, name);
    if (!mission) ZDebug::Log("CANNOT FIND MISSION: ", name);
    return mission;
}

const std::vector<Ref<MissionDefinition>>& PlaylistController::missionsForCurrentQuest() const {
    // Without a quest, or with a theme that has no case below, the general missions are used. The
    // result refers to a member list and changes with it.
    if (!currentQuest) return missions;
    switch (currentQuest->currentTheme) {
        case QuestTheme::animals:
            return animalMissions;
        case QuestTheme::bots:
            return botMissions;
        case QuestTheme::food:
            return foodMissions;
    }
    return missions;
}

Ref<MissionDefinition> PlaylistController::missionWithTags(const std::vector<std::string>& tags) {
    PRNG& stream = DeterministicController::instance()->defaultRandom();
    if (const Ref<MissionDefinition> mission = drawWithTags(missions, tags, stream)) return mission;
    ZDebug::Log("CANNOT FIND MISSION WITH TAGS: ", SystemHelper::listToString(tags));
    // The first mission stands in when no tags match, so the result is null just when there are no
    // missions at all.
    return missions.empty() ? nullptr : missions[0];
}

Ref<MissionDefinition> PlaylistController::startMission() { return missionWithTags({"start", currentMissionTag}); }

Ref<WaveDefinition> PlaylistController::anyWave() {
    return drawOne(waves, DeterministicController::instance()->defaultRandom());
}

void PlaylistController::addWave(const Ref<WaveDefinition>& wave) { replaceOrAdd(waves, wave); }
void PlaylistController::addMission(const Ref<MissionDefinition>& mission) { replaceOrAdd(missions, mission); }

Ref<EnemySpawnPoint> PlaylistController::enemySpawnPointWithKey(const std::string& key) {
    const auto found = spawns->spawnMap.find(lowered(key));
    // An unknown key falls back to the default spawn point. If that is missing too, the brackets
    // add an empty entry and return null, which spawnTemplateAtPoint() checks for.
    return found != spawns->spawnMap.end() ? found->second : spawns->spawnMap[lowered(defaultSpawnPoint)];
}

Ref<EnemyFleetTemplate> PlaylistController::spawnTemplateAtPoint(const std::string& templateKey,
                                                                 const std::string& pointKey) {
    const Ref<SceneObject> made = ObjectFactory::instance()->pooledObject(templateKey);
    const Ref<EnemySpawnPoint> point = enemySpawnPointWithKey(pointKey);
    const Ref<EnemyFleetTemplate> fleet = made ? made->component<EnemyFleetTemplate>() : nullptr;
    // The template must carry a fleet component and the point must exist; otherwise nothing is
    // placed and the caller gets null.
    if (!fleet || !point) return {};
    made->setPosition(point->object().position());
    made->setRotation(point->object().rotation());
    made->setParent(GameController::instance()->enemyContainer);
    fleet->currentSpawnPoint = point;
    return fleet;
}

// --- Checking the content

void PlaylistController::prepareForValidation() {
    loadLocalCaches();
    validationErrors.clear();
    // blueprintNameIsValid() relies on this reference and its list, so this method has to run
    // before any names are checked.
    objectsForValidation = findComponent<ObjectFactory>();
    objectsForValidation->cacheValidationList();
}

bool PlaylistController::blueprintNameIsValid(const std::string& name) {
    return objectsForValidation->blueprintNameIsValid(name);
}

void PlaylistController::addValidationError(QuestDefinition* quest, MissionDefinition* mission, WaveDefinition* wave,
                                            const std::string& error) {
    std::string text = "[Quest: " + (quest ? quest->name : "none") + "] ";
    if (mission) text += "(Chunk: " + mission->name + ") ";
    if (wave) text += "(Wave: " + wave->name + ") ";
    text += error;
    // Repeated checks can meet the same fault several times, and each text is kept once. An
    // example is "[Quest: none] (Chunk: intro) " followed by the error.
    if (std::ranges::find(validationErrors, text) == validationErrors.end()) validationErrors.push_back(text);
}

void PlaylistController::dumpValidationErrorsToConsole() {
    for (const std::string& error : validationErrors) ZDebug::Log(error);
}

std::string PlaylistController::dumpAllWaveGroups() const {
    const Playbook& book = *thePlaybook;
    std::string text;
    // The playbook's own lists are read here, because the theme lists of this class repeat the
    // general missions and would print them again for each theme.
    for (const auto* list : {&book.missionHolders, &book.foodMissions, &book.animalMissions, &book.robotMissions})
        for (const Ref<MissionDefinition>& mission : *list) {
            if (!mission) continue;
            for (const WaveList& slot : mission->waveGroups) text += mission->name + "\t" + slot.dumpToString() + "\n";
        }
    return text;
}

std::string PlaylistController::dumpAllWaves() const {
    std::string text;
    // The cached list is used here, so it must have been loaded by bootstrap() or
    // prepareForValidation(); waves added since then are included.
    for (const Ref<WaveDefinition>& wave : waves) text += wave->dumpToString() + "\n";
    return text;
}

}  // namespace game
