/*
 * Runs an objective from its start to its completion or failure. Notifications of the game become
 * reports, which ReportScore filters by type, turns into a score and compares with the goal, while
 * update() sends out the goals to collect by a clock of its own. playState tells the stages apart:
 * Playing gives way to Completed or Failed, and EndObjective leads back to None. bootstrap() must
 * have run before scores can arrive, and StartNewObjective before anything that reads
 * currentObjective.
 */
#include "gameflow/daily/ObjectiveController.h"

#include <algorithm>
#include <set>
#include <utility>
#include <vector>

#include "config/DeterministicController.h"
#include "config/EnvironmentController.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/data/Assets.h"
#include "engine/data/PlatformFacts.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Label.h"
#include "engine/interface/Overlay.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "gameflow/ball/BouncingBallController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveEscorted.h"
#include "gameflow/daily/ObjectiveGoal.h"
#include "progression/rewards/BonusCoinExploder.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(ObjectiveController) {
    FIELD(showDebugUI);
    FIELD(goalObjectSpawnRangeStart);
    FIELD(goalObjectSpawnRangeEnd);
    FIELD(escortFollowerMount);
    FIELD(escortFollowerSpawnPoint);
    FIELD(scoreSize);
    FIELD(scoreDisplay);
    MESSAGE(bootstrap);
}

namespace {

// The place of a goal and the time until the next one both come from this stream. One more draw,
// or another order of them, would shift all that follow.
PRNG& goalStream() {
    return DeterministicController::instance()->RandomForKey(ObjectiveController::GOAL_SPAWN_RANDOM_KEY);
}

// Null outside a daily mission. The controller's shared_ptr owns it, so use the pointer on the
// spot and do not keep it.
DailyMission* missionOfTheObjective() { return DailyMissionController::instance()->currentDailyMission.get(); }

}  // namespace

void ObjectiveController::bootstrap() {
    ZDebug::Log("ObjectiveController starting up...");
    observeScores();
    NotificationServer::instance().addObserver(&object(), BouncingBallController::BALL_DROPPED_NOTIFICATION, [this] {
        // A dropped ball matters only to an objective that counts bounces, and only while it is
        // open; a drop after the completion changes nothing.
        if (counts(ScoringType::Bounces) && playState == ObjectivePlayState::Playing) FailObjective();
    });
    UpdateCompletedObjectives();
}

void ObjectiveController::observeScores() {
    NotificationServer& server = NotificationServer::instance();
    const auto oneMore = [this](ScoringType type) {
        // The sum is made when the notification arrives, not when the observer is added. Every
        // observer passes its own type, and ReportScore ignores those that the objective does not
        // count.
        return [this, type] { ReportScore(type, objectiveCurrentScore + 1); };
    };
    server.addObserver(&object(), "EnemyWasDestroyedNotification", oneMore(ScoringType::Kills));
    server.addObserver(&object(), "CoinWasPickedUpNotification", oneMore(ScoringType::Coins));
    server.addObserver(&object(), BouncingBallController::BALL_BOUNCED_NOTIFICATION, oneMore(ScoringType::Bounces));
    server.addObserver(&object(), Objective::ESCORT_SCORE_NOTIFICATION, oneMore(ScoringType::EscortSeconds));
    server.addObserver(&object(), "QuestCompleted", oneMore(ScoringType::DefeatWave));
    server.addObserver(&object(), "PlayerScoreDidChange",
                       [this] { ReportScore(ScoringType::Points, EconomyController::playerCurrentScore()); });
    server.addObserver(&object(), "GotObjectiveCollectable", [this](const Value& number) {
        ReportScore(ScoringType::Collectables, objectiveCurrentScore + 1, number.toInt());
    });
}

// --- From the start to the end

void ObjectiveController::StartNewObjective(const Ref<Objective>& objective) {
    // Nothing of an earlier objective is cleared away here. Its goals and its escorted object must
    // be gone already, which completing, failing and ending each see to.
    currentObjective = objective;
    elapsedGameTime = 0;
    playState = ObjectivePlayState::Playing;
    goalObjectCount = 0;
    const DailyMission* mission = missionOfTheObjective();
    objectiveCurrentScore = objective->cumulativeScore && mission ? mission->cumulativeScore() : 0;
    // The player's score at this moment is the baseline, so that points from before the start do
    // not count.
    if (ScoreIsKeptExternally(objective->scoringType))
        lastRecordedExternalScore = EconomyController::playerCurrentScore();
    // This needs elapsedGameTime at zero: with a range of 4 to 6 and a draw of 5, the first goal
    // is due after 5 seconds of play.
    if (counts(ScoringType::Collectables)) SetNextGoalObjectTime();
    if (counts(ScoringType::EscortSeconds)) spawnEscorted();
    UpdateScoreDisplay();
    post(Objective::OBJECTIVE_STARTED_NOTIFICATION);
}

void ObjectiveController::ReportScore(ScoringType type, int reportedScore, std::optional<int> goalNumber) {
    if (!counts(type) || !GameController::instance()->playerIsActive) return;
    // An external score arrives as a total, so only its growth is added. With a baseline of 500, a
    // report of 650 adds 150 and becomes the new baseline; 700 then adds 50, which makes 200.
    if (ScoreIsKeptExternally(type))
        objectiveCurrentScore += reportedScore - std::exchange(lastRecordedExternalScore, reportedScore);
    else
        objectiveCurrentScore = reportedScore;
    if (const DailyMission* mission = missionOfTheObjective(); mission && currentObjective->cumulativeScore)
        mission->setCumulativeScore(objectiveCurrentScore);
    // Goals are numbered from 1 in the order they appear. If the first is missed and the second
    // collected, the score is 1 but the number is 2, and the objective fails.
    if (goalNumber && currentObjective->collectInOrder && objectiveCurrentScore != *goalNumber) FailObjective();
    UpdateScoreDisplay();
    // The state is asked for again because the line for the order may just have failed the
    // objective. It also keeps later reports from completing it twice.
    if (objectiveCurrentScore >= currentObjective->goalScore && playState == ObjectivePlayState::Playing)
        CompleteObjective();
}

void ObjectiveController::CompleteObjective() {
    // The state changes before anything else, so whoever reacts to the steps below already finds
    // the objective closed. The flag must be set before UpdateCompletedObjectives, which counts by
    // these flags.
    playState = ObjectivePlayState::Completed;
    CleanUpGoalObjects();
    EconomyController::setPlayerFlagForKey(currentObjective->completedStateKey(), true);
    UpdateCompletedObjectives();
    post(Objective::OBJECTIVE_COMPLETE_NOTIFICATION);
    if (const DailyMission* mission = missionOfTheObjective()) mission->Complete();
}

void ObjectiveController::FailObjective() {
    playState = ObjectivePlayState::Failed;
    CleanUpGoalObjects();
    post(Objective::OBJECTIVE_FAILED_NOTIFICATION);
}

void ObjectiveController::MissedGoalObject() {
    // Without failOnMiss a missed goal costs nothing, and after EndObjective there is nothing left
    // to fail.
    if (currentObjective && currentObjective->failOnMiss) FailObjective();
}

void ObjectiveController::EndObjective() {
    CleanUpGoalObjects();
    currentObjective = nullptr;
    playState = ObjectivePlayState::None;
    objectiveCurrentScore = lastRecordedExternalScore = 0;
}

// Counts afresh each time, so it may be called repeatedly. Two finished objectives for kills and
// one for coins give three variants but two types. It needs allObjectives to be filled; an empty
// list gives zero for both.
void ObjectiveController::UpdateCompletedObjectives() {
    std::set<ScoringType> types;
    numObjectiveVariantsCompleted = 0;
    for (const Ref<Objective>& each : DailyMissionController::instance()->allObjectives) {
        if (!EconomyController::playerFlagForKey(each->completedStateKey())) continue;
        ++numObjectiveVariantsCompleted;
        types.insert(each->scoringType);
    }
    numObjectiveTypesCompleted = int(types.size());
}

// --- Goals and the escorted

void ObjectiveController::update() {
    if (playState != ObjectivePlayState::Playing) return;
    const GameController& game = *GameController::instance();
    // The clock stands still during a pause or without an active player, so no goal falls due in
    // that time.
    if (!game.playerIsActive || game.gameIsPaused) return;
    elapsedGameTime += Time::delta;
    if (counts(ScoringType::Collectables) && nextGoalObjectScoreTime < elapsedGameTime) SpawnGoalObject();
}

void ObjectiveController::SetNextGoalObjectTime() {
    nextGoalObjectScoreTime =
        elapsedGameTime + goalStream().Range(currentObjective->minSpawnTime, currentObjective->maxSpawnTime);
}

void ObjectiveController::SpawnGoalObject() {
    ZDebug::LogChatreuse("Spawning goal object ", goalObjectCount, "; elapsed time: ", elapsedGameTime);
    const Vector3 place = spawnPlace(clamp01(goalStream().value()));
    // The next time is set before the checks below. With an unusable scoreObject the error then
    // comes once per interval and not in every frame.
    SetNextGoalObjectTime();
    const Ref<SceneObject> made = ObjectFactory::instance()->pooledObject(currentObjective->scoreObject);
    const Ref<ObjectiveGoal> goal = made ? made->component<ObjectiveGoal>() : nullptr;
    if (!goal) return engine::log::error("the scoreObject of " + currentObjective->name + " is no ObjectiveGoal");
    // The number rises only for a goal that is really set out, so the numbers have no gaps.
    goal->setOut(place, ++goalObjectCount);
}

Vector3 ObjectiveController::spawnPlace(float part) const {
    // 0 is the start of the range and 1 its end: between x = -4 and x = 4, a part of 0.25 gives
    // -2.
    return lerp(goalObjectSpawnRangeStart->position(), goalObjectSpawnRangeEnd->position(), part);
}

void ObjectiveController::spawnEscorted() {
    const Ref<SceneObject> blueprint = currentObjective->scoreObject;
    // The blueprint is checked before the copy is made, so a wrong one leaves nothing in the
    // scene. The objective itself goes on without an escorted object.
    if (!blueprint || !blueprint->component<ObjectiveEscorted>())
        return engine::log::error("the scoreObject of " + currentObjective->name + " is no ObjectiveEscorted");
    escorted_ = instantiate(*blueprint);
    escorted_->setParent(object());
    escorted_->setPosition(escortFollowerSpawnPoint->position());
    escorted_->component<ObjectiveEscorted>()->follow(escortFollowerMount);
}

void ObjectiveController::CleanUpGoalObjects() {
    // Goals come from the pool and go back there, while the escorted object was instantiated and
    // is destroyed. Clearing the pointer allows a second call, as when EndObjective follows a
    // completion.
    for (ObjectiveGoal* goal : World::current().findAll<ObjectiveGoal>()) goal->ReturnSelf();
    if (escorted_) destroy(escorted_);
    escorted_ = nullptr;
}

// --- What is seen of it

float ObjectiveController::completedFraction() const {
    const int goal = currentObjective ? currentObjective->goalScore : 0;
    // A goal of zero would divide by zero, so it gives 0. The result is not limited to 1: a score
    // of 12 for a goal of 10 gives 1.2.
    return goal > 0 ? float(objectiveCurrentScore) / float(goal) : 0;
}

void ObjectiveController::UpdateScoreDisplay() {
    // The label is optional, and the notification goes out without it too. With a label,
    // currentObjective must be set, so EndObjective may not call this after clearing it.
    if (scoreDisplay)
        scoreDisplay->text = std::to_string(objectiveCurrentScore) + "/" + std::to_string(currentObjective->goalScore);
    post("ObjectiveScoreUpdated");
}

void ObjectiveController::TicketExplosion(int amount, float delay) {
    // The amount is captured by value because the lambda runs after this method has returned.
    AnimationHelper::playAfterDelay(this, delay, [amount] { BonusCoinExploder::showTickets(amount); });
}

void ObjectiveController::lateUpdate() {
    if (!showDebugUI || playState == ObjectivePlayState::None) return;
    if (!EnvironmentController::boolForKey("showQAPanel") || platformFacts().isMobile()) return;
    std::vector<std::string> lines{playState == ObjectivePlayState::Failed ? "Objective failed!"
                                                                           : "Objective completed!"};
    // None has already left above, so the texts set before stand for Failed and Completed.
    // objectiveGoalString is emptied as it is shown and must be set again for the next frame.
    if (playState == ObjectivePlayState::Playing)
        lines = {"Modifiers: " + DailyMissionController::instance()->activeModifiersString(),
                 "Objective: " + currentObjective->name, "Score: " + std::to_string(objectiveCurrentScore),
                 std::exchange(objectiveGoalString, {})};
    const Vector2 screen = Screen::size();
    // On a screen 768 high the unit is 25, so the lines stand at y = 693, 668, 643 and 618. The
    // font follows the width of the screen instead.
    const float unit = std::trunc(screen.y / 768 * 25);
    Rect box{0, screen.y - 3 * unit, 0.4f * screen.y, 1.3f * unit};
    const float fontSize = std::trunc(scoreSize * screen.x / 768);
    for (const std::string& line : lines) {
        // The width is an estimate of 0.6 of the font size per character: 30 characters at size 20
        // take 360, more than the least width of 307.2 on that screen.
        const float textWidth = 0.6f * fontSize * float(line.size());
        Overlay::box({box.x, box.y, std::max(box.width, textWidth), box.height}, line, fontSize);
        box.y -= unit;
    }
}

}  // namespace game
