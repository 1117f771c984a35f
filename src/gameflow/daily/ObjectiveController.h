#pragma once
#include <optional>
#include <string>

#include "foundation/SingletonNode.h"
#include "gameflow/daily/Objective.h"

namespace engine {
class Label;
}

namespace game {

ENUM(ObjectivePlayState, None, Playing, Completed, Failed);

/// Plays the objective of a daily mission: counts, sends the goals and the escorted, and says when it is won or lost.
/// In other flights there is no objective.
class ObjectiveController : public SingletonNode<ObjectiveController> {
public:
    static constexpr const char* GOAL_SPAWN_RANDOM_KEY = "ObjectiveGoalSpawns";

    bool showDebugUI = false;  // where the testers' panel is switched on, too
    Ref<SceneObject> goalObjectSpawnRangeStart, goalObjectSpawnRangeEnd;
    Ref<SceneObject> escortFollowerMount, escortFollowerSpawnPoint;
    float scoreSize = 10;  // of the testers' lines, on a screen 768 pixels wide
    Ref<Label> scoreDisplay;

    Ref<Objective> currentObjective;
    int objectiveCurrentScore = 0;
    ObjectivePlayState playState = ObjectivePlayState::None;
    int numObjectiveTypesCompleted = 0, numObjectiveVariantsCompleted = 0;  // by this player, ever
    float elapsedGameTime = 0;                                              // seconds of this objective
    std::string objectiveGoalString;                                        // a goal's line for the testers

    void bootstrap();
    void update() override;
    void lateUpdate() override;

    void StartNewObjective(const Ref<Objective>& objective);
    void ReportScore(ScoringType type, int reportedScore, std::optional<int> goalNumber = {});
    void CompleteObjective();
    void FailObjective();
    void MissedGoalObject();
    void EndObjective();
    void UpdateCompletedObjectives();

    /// 1 is all of it; 0 without a goal.
    float completedFraction() const;
    Vector3 inactiveGoalObjectPosition() const { return spawnPlace(0.5f); }
    /// Shows tickets that have been credited, after so many seconds.
    void TicketExplosion(int amount, float delay);

private:
    static bool ScoreIsKeptExternally(ScoringType type) { return type == ScoringType::Points; }
    bool counts(ScoringType type) const { return currentObjective && currentObjective->scoringType == type; }
    void observeScores();
    void UpdateScoreDisplay();
    void SetNextGoalObjectTime();
    void SpawnGoalObject();
    Vector3 spawnPlace(float part) const;
    void spawnEscorted();
    void CleanUpGoalObjects();

    int lastRecordedExternalScore = 0;
    int goalObjectCount = 0;
    float nextGoalObjectScoreTime = 0;
    Ref<SceneObject> escorted_;
};

}  // namespace game
