/*
 * Carries out one step of a boss's sequence. performAction picks the method by actionType and
 * works on the boss's animation node, enemy and loop state; it does not itself wait for
 * timeTillNextAction. Two things outlast a step: firstPlay, which keeps a looping clip from being
 * started again, and the looped sound held by the boss, which a later step can stop.
 */
#include "enemies/bosses/BossSequenceAction.h"

#include <utility>

#include "enemies/EnemyController.h"
#include "enemies/bosses/EnemyBossController.h"
#include "enemies/deaths/ExplosionFromPool.h"
#include "engine/draw/effects/Animation.h"
#include "player/guns/AutoGun.h"
#include "world/flipbooks/ModelSwapAnimation.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"

namespace game {

RECORD(BossSequenceAction) {
    FIELD(actionType);
    FIELD(timeTillNextAction);
    FIELD(animationClip);
    FIELD(looping);
    FIELD(guns);
    FIELD(models);
    FIELD(secondaryModelsToSwap);
    FIELD(explosions);
    FIELD(secondaryModelAnim);
    FIELD(secondaryModelSwapper);
    FIELD_NAMING(soundKey, "sound of a boss");
}

void BossSequenceAction::performAction(EnemyBossController& boss) {
    switch (actionType) {
        case BossSequenceActionType::wait:
            return;
        case BossSequenceActionType::animate:
            return playAnimation(boss.animationNode);
        case BossSequenceActionType::shoot:
            return shootGuns();
        case BossSequenceActionType::changeModels:
            return changeTheModels(boss);
        case BossSequenceActionType::animateSecondaryModels:
            return playAnimation(secondaryModelAnim);
        case BossSequenceActionType::swapSecondaryModels:
            return swapSecondaryModels();
        case BossSequenceActionType::playExplosions:
            return playExplosions();
        case BossSequenceActionType::playSound:
            return playSound(boss);
        case BossSequenceActionType::stopLoopingSound:
            return StopLoopingSound(boss);
    }
}

// A looping clip on the boss itself starts only while firstPlay is true, and starting it clears
// the flag: three rounds of a sequence play it once. Without looping, or on a secondary model, it
// is started in each round. A missing animation or clip leaves the flag untouched.
void BossSequenceAction::playAnimation(const Ref<Animation>& animation) {
    if (!animation || !animationClip) return;
    const bool goesOnByItself = looping && actionType != BossSequenceActionType::animateSecondaryModels;
    if (!goesOnByItself || std::exchange(firstPlay, false)) animation->play(animationClip);
}

void BossSequenceAction::shootGuns() const {
    for (const Ref<AutoGun>& gun : guns)
        if (gun) gun->shootOnce();
}

void BossSequenceAction::changeTheModels(EnemyBossController& boss) const {
    EnemyController& enemy = *boss.myEnemy;
    const Ref<ModelSwapAnimation> flipBook = enemy.modelAnimation;
    if (!flipBook) return;
    // Hidden first: they are destroyed only at the end of the frame, and must not count for the collider.
    flipBook->prepModels();
    enemy.destroyModels();
    for (const Ref<SceneObject>& model : models) enemy.attachGeometry(model);
    // Needed a second time for the pages just attached, and before the animation starts on them.
    flipBook->prepModels();
    flipBook->startAnimation();
    // Comes last, so that the new models give the size.
    enemy.autoSizeCollider(0.8f);
}

void BossSequenceAction::swapSecondaryModels() const {
    // Both places must exist in the list, but either may be null and is then passed over.
    if (secondaryModelsToSwap.size() < 2) return;
    if (secondaryModelsToSwap[0]) secondaryModelsToSwap[0]->setActive(false);
    if (secondaryModelsToSwap[1]) secondaryModelsToSwap[1]->setActive(true);
}

void BossSequenceAction::playExplosions() const {
    for (const Ref<ExplosionFromPool>& explosion : explosions)
        if (explosion) explosion->explodeMe();
}

// A looping step without a key can still end the older loop, since the stop comes before the key
// is checked. A sound that does not loop leaves the boss's loop running.
void BossSequenceAction::playSound(EnemyBossController& boss) const {
    if (looping) StopLoopingSound(boss);
    const Ref<SoundController> sounds = SoundController::instance();
    if (soundKey.empty() || !sounds) return;
    if (!looping) {
        sounds->playBossActionEvent(soundKey);
        return;
    }
    boss.silence();  // or each round of a list would add a loop that nobody holds
    boss.currentSequencedLoopedAudioSource = sounds->playEnemyLoopEvent(soundKey);
    // From here on StopLoopingSound spares this loop; nothing in this struct clears the flag
    // again.
    boss.startedLoopedAudioThisStep = true;
}

// When one action starts a loop and another asks for a stop while the flag is set, the new loop
// survives in either order: a stop before it ends the old loop, a stop after it does nothing.
void BossSequenceAction::StopLoopingSound(EnemyBossController& boss) {
    if (!boss.startedLoopedAudioThisStep) boss.silence();
}

void BossSequenceAction::tagGuns(const std::string& enemyID) const {
    for (const Ref<AutoGun>& gun : guns)
        if (gun) gun->enemyID = enemyID;
}

void BossSequenceAction::resetSecondaryAnimations() const {
    if (!secondaryModelAnim) return;
    secondaryModelAnim->object().setActive(true);
    // Fills in the clip only where the animation has none, so that there is a pose to show.
    if (!secondaryModelAnim->clip) secondaryModelAnim->clip = animationClip;
    secondaryModelAnim->showPose(0);
}

void BossSequenceAction::copyInto(BossSequenceAction& other) {
    other.actionType = actionType;
    other.timeTillNextAction = timeTillNextAction;
    other.animationClip = animationClip;
    other.models = models;
    other.secondaryModelsToSwap = secondaryModelsToSwap;
    other.guns = guns;
    other.soundKey = soundKey;
    // Resets this step as well as the copy, so both will start a looping clip afresh.
    other.firstPlay = firstPlay = true;
}

}  // namespace game
