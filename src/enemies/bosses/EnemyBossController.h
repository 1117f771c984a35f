#pragma once
#include <array>
#include <vector>

#include "enemies/bosses/BossSequenceAction.h"

namespace game {

class AudioSourceController;
class EnemyController;

/// Makes an enemy a boss. It goes round one list of actions while it is healthy, another when it is hurt and a third
/// when it is nearly done; between them it plays a list once, and cannot be hurt for that long.
class EnemyBossController : public Component {
public:
    using Actions = std::vector<BossSequenceAction>;

    Actions startUpActions;  // all at once, at the beginning of each life
    Actions fullHealthActions, fullToHalfActions, halfHealthActions, halfToTenActions, tenPercentHealthActions;
    Ref<Animation> animationNode;
    Ref<EnemyController> myEnemy;  // on the same object

    void disabled() override;

    void initialiseBoss();
    /// For when the boss has reached its place; only the first call of a life counts.
    void startBossActions(float maximumHealth);
    /// For when the boss dies or flies away; only the first call of a life counts.
    void killBossActions();
    void copyFullHealthToOthers();
    /// Ends the loop that an action began.
    void silence();

    Ref<AudioSourceController> currentSequencedLoopedAudioSource;
    bool startedLoopedAudioThisStep = false;

private:
    std::array<Actions*, 6> allLists();
    void resetAllActions();
    void adjustBossDropMultiplier();
    float healthFraction() const;
    bool isDead() const;

    Routine fight();
    Routine repeatWhileAbove(float threshold, Actions* actions);
    Routine playTransition(Actions* actions);
    Routine hideWhenDone(Ref<Animation> animation);
    Routine watchHealth();
    Routine showHealthBar();

    float fullHealth = 1;
    float halfHealth = 0.5f, lowHealth = 0.1f;  // of `fullHealth`: where the phases end
    bool bossDidStart = false;
    bool fightIsOver_ = false;
};

}  // namespace game
