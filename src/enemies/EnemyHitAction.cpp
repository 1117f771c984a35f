/*
 * Speeds up a spinner by half with each hit, compounding: 2, 3, then 4.5.
 */
#include "enemies/EnemyHitAction.h"

#include "world/VJSpinner.h"

namespace game {

COMPONENT(EnemyHitAction) {}
COMPONENT(EnemyHitBoxSpinner) {
    BASE(EnemyHitAction);
    FIELD(spinner);
}

void EnemyHitBoxSpinner::enemyWasHit(float) { spinner->speed *= 1.5f; }

}  // namespace game
