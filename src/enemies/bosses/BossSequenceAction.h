#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Enum.h"

namespace engine {
class Animation;
class AnimationClip;
}  // namespace engine

namespace game {

class AutoGun;
class EnemyBossController;
class ExplosionFromPool;
class ModelSwapAnimation;

ENUM(BossSequenceActionType, wait, animate, shoot, changeModels, animateSecondaryModels, swapSecondaryModels,
     playExplosions, playSound, stopLoopingSound);

/// One step of what a boss does. Fields that its type has no use for are not read.
struct BossSequenceAction {
    BossSequenceActionType actionType = BossSequenceActionType::wait;
    float timeTillNextAction = 0;  // seconds
    Ref<AnimationClip> animationClip;
    bool looping = false;  // a clip is then begun only once in a fight, and a sound goes on
    std::vector<Ref<AutoGun>> guns;
    bool firstPlay = true;
    std::vector<Ref<SceneObject>> models;                 // blueprints: the new pages of its flip book
    std::vector<Ref<SceneObject>> secondaryModelsToSwap;  // the first goes, the second comes
    std::vector<Ref<ExplosionFromPool>> explosions;
    Ref<Animation> secondaryModelAnim;  // of a part that moves by itself, or falls off
    Ref<ModelSwapAnimation> secondaryModelSwapper;
    std::string soundKey;  // one of `bossActionSounds`; a loop is one of `enemyLoopSounds`

    void performAction(EnemyBossController& boss);
    void playAnimation(const Ref<Animation>& animation);
    void shootGuns() const;
    void changeTheModels(EnemyBossController& boss) const;
    void swapSecondaryModels() const;
    void playExplosions() const;
    void playSound(EnemyBossController& boss) const;
    /// A sound that was started in this phase goes on.
    static void StopLoopingSound(EnemyBossController& boss);

    void tagGuns(const std::string& enemyID) const;
    /// Brings back a part that fell off, in its first pose.
    void resetSecondaryAnimations() const;
    /// All but `looping`, the explosions and the secondary animation.
    void copyInto(BossSequenceAction& other);
};

}  // namespace game
