#pragma once
#include <vector>

#include "foundation/pools/ActorThatPools.h"

namespace engine {
class CanvasGroup;
}

namespace game {

class HoverTimer;
class Movement;
class PlayerController;

/// Drifts by for the ship to fly into, or to stay with for a while. It has a mover, and a sphere with the tag
/// "ObjectiveGoal"; it is missed when it reaches something with the tag "ObjectiveGoalFailPoint".
class ObjectiveGoal : public ActorThatPools {
public:
    float requiredProximityTime = 0;  // seconds; 0 is collected at a touch

    void OnExitPool(ActorObjectPool& pool) override;
    void update() override;
    void contactBegan(Collider& other) override;

    /// Numbers count from 1 in each objective.
    void setOut(const Vector3& place, int newNumber);
    void PlayerEnter(PlayerController& player);
    /// What the ring had gathered is lost.
    void PlayerExit();
    void ReturnSelf();
    void PrintHistory() const;

    int number = 0;

private:
    void AddTimer();
    void FadeGoalTimer(bool in);
    void dwell();
    void showDwellToTesters() const;
    void moveToUIAnchor();

    Ref<Movement> mover;
    Ref<HoverTimer> hoverTimer;
    Ref<CanvasGroup> goalTimerCanvas;
    RoutineHandle fade_;
    Ref<PlayerController> playerControl;
    float elapsedTime = 0;
    bool playerInside = false, objectiveComplete = false;
    std::vector<int> numbersIveBeen;
};

}  // namespace game
