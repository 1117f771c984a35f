/*
 * Keeps a marker on one enemy and shows its health as the width of a bar. Leaving the pool clears
 * the target, so it has to be set after that and before the next update. When the target is gone
 * or killed, or the random time is up, the marker returns to its pool and a delayed message asks
 * for another.
 */
#include "screens/hud/EnemyTargetUI.h"

#include "enemies/EnemyController.h"
#include "engine/core/Random.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(EnemyTargetUI) {
    BASE(ActorThatPools);
    FIELD(healthBar);
    FIELD(minRetargetTime);
    FIELD(maxRetargetTime);
}

void EnemyTargetUI::reset() {
    enemyTargeting = nullptr;
    timer = 0;
    timeToRetarget = Random::range(minRetargetTime, maxRetargetTime);
    if (healthBar) healthBar->setLocalScale(Vector3::one);
}

void EnemyTargetUI::update() {
    if (!enemyTargeting || enemyTargeting->killed) return resetTarget();
    object().setPosition(enemyTargeting->object().position());
    // The check avoids a division by zero, and clamp01 holds the bar between empty and full.
    if (healthBar && enemyTargeting->maxhealth > 0)
        healthBar->setLocalScale({clamp01(enemyTargeting->health / enemyTargeting->maxhealth), 1, 1});
    timer += Time::delta;
    if (timer >= timeToRetarget) resetTarget();
}

void EnemyTargetUI::resetTarget() {
    // The helper hosts it, as this object is in its pool by then.
    AnimationHelper::playAfterDelay(AnimationHelper::Instance(), 0.25f, [] { post("targetNewEnemy"); });
    returnSelfToPool();
}

}  // namespace game
