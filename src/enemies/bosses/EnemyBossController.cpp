/*
 * Runs a boss fight as coroutines that step through lists of actions. initialiseBoss prepares a
 * new life and plays the start-up list, startBossActions stores the maximum health and starts
 * three routines, and killBossActions stops them. One routine walks through the phases, another
 * posts the health fraction every frame, and the third shows and hides the health bar. They share
 * `myEnemy` and `fullHealth`, so initialiseBoss has to come first. `bossDidStart` and
 * `fightIsOver_` make repeated calls do nothing until the next initialiseBoss.
 */
#include "enemies/bosses/EnemyBossController.h"

#include <algorithm>
#include <utility>

#include "config/LootDropTableController.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "engine/draw/effects/Animation.h"
#include "foundation/NotificationServer.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "world/flipbooks/ModelSwapAnimation.h"
#include "world/sound/AudioSourceController.h"

namespace game {

COMPONENT(EnemyBossController) {
    FIELD(startUpActions);
    FIELD(fullHealthActions);
    FIELD(fullToHalfActions);
    FIELD(halfHealthActions);
    FIELD(halfToTenActions);
    FIELD(tenPercentHealthActions);
    FIELD(animationNode);
    FIELD(myEnemy);
    MESSAGE(copyFullHealthToOthers);
}

// --- Before the fight

void EnemyBossController::initialiseBoss() {
    // Routines left from an earlier life would otherwise go on beside the new ones.
    stopAll();
    if (!myEnemy) myEnemy = object().component<EnemyController>();
    bossDidStart = fightIsOver_ = startedLoopedAudioThisStep = false;
    myEnemy->canTakeDamage = true;  // its last life may have ended between two phases
    for (BossSequenceAction& action : startUpActions) {
        action.firstPlay = true;
        action.performAction(*this);
    }
    const Ref<EnemyInfoController> registry = EnemyInfoController::instance();
    halfHealth = registry->bossHalfHealth();
    lowHealth = registry->bossLowHealth();
    // Comes after the start-up actions have played, so that every action counts as unplayed again
    // when the fight begins. It reads `myEnemy`, which must be set by now.
    resetAllActions();
    for (ModelSwapAnimation* flipBook : object().componentsBelow<ModelSwapAnimation>()) {
        flipBook->prepModels();
        flipBook->startAnimation();
    }
    adjustBossDropMultiplier();
}

std::array<EnemyBossController::Actions*, 6> EnemyBossController::allLists() {
    return {&startUpActions,    &fullHealthActions, &fullToHalfActions,
            &halfHealthActions, &halfToTenActions,  &tenPercentHealthActions};
}

void EnemyBossController::resetAllActions() {
    for (Actions* actions : allLists())
        for (BossSequenceAction& action : *actions) {
            action.firstPlay = true;
            if (action.actionType == BossSequenceActionType::animateSecondaryModels) action.resetSecondaryAnimations();
            if (action.actionType == BossSequenceActionType::shoot) action.tagGuns(myEnemy->enemyID);
        }
}

void EnemyBossController::adjustBossDropMultiplier() {
    if (EnemyInfoController::instance()->infoForEnemy(myEnemy->enemyID))
        LootDropTableController::instance().bossWasSeen(myEnemy->enemyID);
}

// Replaces the second and third looped lists with copies of the first. Their old contents are
// lost, while the two transition lists stay as they are.
void EnemyBossController::copyFullHealthToOthers() {
    for (Actions* copies : {&halfHealthActions, &tenPercentHealthActions}) {
        copies->clear();
        for (BossSequenceAction& action : fullHealthActions) action.copyInto(copies->emplace_back());
    }
}

// --- The fight

void EnemyBossController::startBossActions(float maximumHealth) {
    // The order matters: after killBossActions the exchange is not reached, so a boss that ended
    // before its fight stays marked as not started.
    if (fightIsOver_ || std::exchange(bossDidStart, true)) return;
    // Set before the routines run, because healthFraction divides by it.
    fullHealth = maximumHealth;
    if (animationNode) animationNode->stop();
    run(fight());
    run(watchHealth());
    run(showHealthBar());
}

float EnemyBossController::healthFraction() const { return myEnemy->health / fullHealth; }

bool EnemyBossController::isDead() const { return myEnemy->health < 0.001f; }

// Each phase is awaited, so none is skipped even after a heavy hit. If health drops from 0.6 to
// 0.05 with limits 0.5 and 0.1, the first transition plays, the middle loop ends without an
// action, and the second transition follows.
Routine EnemyBossController::fight() {
    co_await repeatWhileAbove(halfHealth, &fullHealthActions);
    co_await playTransition(&fullToHalfActions);
    co_await repeatWhileAbove(lowHealth, &halfHealthActions);
    co_await playTransition(&halfToTenActions);
    co_await repeatWhileAbove(0, &tenPercentHealthActions);
}

/// A factor for the boss's pauses: longer for players who want it easy, but never shorter than its patterns need.
static float patience() {
    const Ref<DifficultyController> difficulty = DifficultyController::instance();
    return difficulty ? std::max(1.0f, difficulty->shotDelayMultiplier()) : 1;
}

// Goes round the list until health is at or below the threshold: with 0.5, a fraction of exactly
// 0.5 ends the phase. Health is compared only between actions, so a pause that has begun runs to
// its end first.
Routine EnemyBossController::repeatWhileAbove(float threshold, Actions* actions) {
    myEnemy->canTakeDamage = true;
    startedLoopedAudioThisStep = false;
    for (std::size_t step = 0; !isDead() && healthFraction() > threshold; ++step) {
        // The remainder wraps the step round: with three actions, step 3 plays the first one
        // again. An empty list plays nothing, but the threshold still ends the phase.
        BossSequenceAction* action = actions->empty() ? nullptr : &(*actions)[step % actions->size()];
        if (action) action->performAction(*this);
        // A multiplier of 1.5 turns a pause of 2 seconds into 3, while 0.8 is raised to 1 and
        // leaves it at 2. Transitions keep their plain times.
        co_await secondsOfPlay(action ? action->timeTillNextAction * patience() : 0);
        while (!GameController::instance()->playerIsActive) co_await nextFrame();  // nobody to fire at
    }
}

Routine EnemyBossController::playTransition(Actions* actions) {
    // Stays off when this routine ends; the next repeatWhileAbove turns damage on again.
    myEnemy->canTakeDamage = false;
    startedLoopedAudioThisStep = false;
    for (BossSequenceAction& action : *actions) {
        if (isDead()) break;
        action.performAction(*this);
        if (action.actionType == BossSequenceActionType::animateSecondaryModels && action.secondaryModelAnim) {
            // Runs on its own, so the next action need not wait for the animation to finish.
            run(hideWhenDone(action.secondaryModelAnim));
            post("BossDidLosePartNotification", myEnemy);
        }
        co_await secondsOfPlay(action.timeTillNextAction);
    }
}

Routine EnemyBossController::hideWhenDone(Ref<Animation> animation) {
    while (animation && animation->isPlaying()) co_await nextFrame();
    if (animation) animation->object().setActive(false);
}

Routine EnemyBossController::watchHealth() {
    // Has no end of its own; stopAll in killBossActions ends it.
    for (;;) {
        post("BossHealthDidUpdateNotification", healthFraction());
        co_await nextFrame();
    }
}

/// Only while the player flies: it makes way for the screens after a crash, and comes back with a continue.
Routine EnemyBossController::showHealthBar() {
    const Ref<GameController> game = GameController::instance();
    game->hidePanelIfThere("QuestProgressBanner");
    co_await seconds(0.6);
    for (;;) {
        while (!game->playerIsActive) co_await nextFrame();
        game->showPanelIfThere("BossHealthBanner", 0);
        while (game->playerIsActive) co_await nextFrame();
        game->hidePanelIfThere("BossHealthBanner");
    }
}

// --- The end

void EnemyBossController::killBossActions() {
    if (std::exchange(fightIsOver_, true)) return;
    // May cut a transition short while damage is off, which is why initialiseBoss turns it on
    // again.
    stopAll();
    silence();
    if (animationNode) animationNode->stop();
    for (const BossSequenceAction& action : fullHealthActions)
        if (animationNode && action.actionType == BossSequenceActionType::animate && action.animationClip)
            animationNode->play(action.animationClip);
    // watchHealth has been stopped, so the last value is sent from here. The final hit may take
    // health below zero, hence the lower limit.
    if (bossDidStart) post("BossHealthDidUpdateNotification", std::max(healthFraction(), 0.0f));
    post("BossDidDieNotification");
    // A boss is also cleared away after a flight, when that bar must stay out.
    const Ref<GameController> game = GameController::instance();
    if (game->playerIsActive && game->progressBarEnabled) game->showPanelIfThere("QuestProgressBanner", 0.1f);
}

void EnemyBossController::disabled() { silence(); }

void EnemyBossController::silence() {
    // The exchange empties the field before the loop is stopped, so a second call, such as from
    // disabled after killBossActions, finds nothing to do.
    if (const Ref<AudioSourceController> loop = std::exchange(currentSequencedLoopedAudioSource, nullptr))
        loop->stopSource();
}

}  // namespace game
