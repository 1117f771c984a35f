/*
 * Multiplies the spinner's speed on each hit and restores it on reset.
 */
#include "enemies/looks/EnemyHitBoxSpinner.h"

#include "world/effects/VJSpinner.h"

namespace game {

COMPONENT(EnemyHitBoxSpinner) {
    BASE(EnemyHitAction);
    FIELD(spinner);
    MESSAGE(enemyDidReset);
}

void EnemyHitBoxSpinner::created() { restingSpeed_ = spinner->speed; }

void EnemyHitBoxSpinner::enemyDidReset() { spinner->speed = restingSpeed_; }

// Hits compound: a speed of 2 becomes 3, then 4.5.
void EnemyHitBoxSpinner::enemyWasHit(float) { spinner->speed *= 1.5f; }

}  // namespace game
