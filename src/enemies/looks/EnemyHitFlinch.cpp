/*
 * Sets the body to `size` on a hit and eases it back to normal over `duration`.
 */
#include "enemies/looks/EnemyHitFlinch.h"

#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(EnemyHitFlinch) {
    BASE(EnemyHitAction);
    FIELD(body);
    FIELD(size);
    FIELD(duration);
    MESSAGE(enemyDidReset);
}

void EnemyHitFlinch::enemyDidReset() { body->setLocalScale(Vector3::one); }

void EnemyHitFlinch::enemyWasHit(float damage) {
    if (damage <= 0) return;  // it was mended
    // Otherwise two flinches would set the scale in the same frames.
    stop(flinch_);
    flinch_ = changeInPlay(*this, duration,
                           [this](float part) { body->setLocalScale(Vector3::one * lerp(size, 1.0f, part)); });
}

}  // namespace game
