/*
 * Ties the sight of an enemy to whether it can be hit. Leaving a zone starts fadeOut, which shuts
 * off hits at once; coming near one starts fadeIn, which allows them only when the fade is over.
 * Each fade begins with stopAll, so that a fade or wait still under way does not work against the
 * new one.
 */
#include "enemies/zones/MovementZoneJumperHalloween.h"

#include "enemies/EnemyController.h"
#include "gameflow/PlayTime.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

COMPONENT(MovementZoneJumperHalloween) {
    BASE(MovementZoneJumper);
    FIELD(duration);
    FIELD(fadedAlpha);
    FIELD(unfadedAlpha);
}

namespace {
constexpr float kFadedAtMost = 6;  // seconds; then it can be hit wherever it is
}

void MovementZoneJumperHalloween::findEnemy() {
    // Both start and restart come here, and fadeOut needs what is found, so this goes first.
    if (enemyController) return;
    enemyController = object().component<EnemyController>();
    enemyController->takeOwnMaterial();  // an enemy that can be hit must not look faded because another one is
    swapper = object().component<ModelSwapAnimation>();
}

void MovementZoneJumperHalloween::start() {
    findEnemy();
    fadeOut();
}

void MovementZoneJumperHalloween::restart() {
    MovementZoneJumper::restart();
    findEnemy();
    fadeOut();
}

void MovementZoneJumperHalloween::disabled() {
    // Nothing has been faded yet if neither start nor restart has run.
    if (!enemyController) return;
    stopAll();
    if (swapper) swapper->setAlphaOnAllFrames(unfadedAlpha);
    enemyController->forceCollisionOverride(true);
}

void MovementZoneJumperHalloween::fadeOut() {
    stopAll();
    enemyController->forceCollisionOverride(false);
    // With a duration of 1, an enemy that reaches no zone can be hit again after 1 + 6 + 1 = 8
    // seconds.
    changeInPlay(
        *this, duration, [this](float part) { swapper->setAlphaOnAllFrames(lerp(unfadedAlpha, fadedAlpha, part)); },
        [this] { afterPlay(*this, kFadedAtMost, [this] { fadeIn(); }); });
}

void MovementZoneJumperHalloween::fadeIn() {
    stopAll();
    changeInPlay(
        *this, duration, [this](float part) { swapper->setAlphaOnAllFrames(lerp(fadedAlpha, unfadedAlpha, part)); },
        [this] { enemyController->forceCollisionOverride(true); });
}

void MovementZoneJumperHalloween::didEnterZoneProximity() {
    MovementZoneJumper::didEnterZoneProximity();
    fadeIn();
}

void MovementZoneJumperHalloween::didExitZoneProximity() {
    MovementZoneJumper::didExitZoneProximity();
    if (isEnabled()) fadeOut();  // or else a wave has lent the enemy another mover
}

}  // namespace game
