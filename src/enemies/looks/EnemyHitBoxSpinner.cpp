#include "enemies/looks/EnemyHitBoxSpinner.h"

#include "world/effects/VJSpinner.h"

namespace game {

COMPONENT(EnemyHitBoxSpinner) {
    BASE(EnemyHitAction);
    FIELD(spinner);
}

void EnemyHitBoxSpinner::enemyWasHit(float) { spinner->speed *= 1.5f; }

}  // namespace game
