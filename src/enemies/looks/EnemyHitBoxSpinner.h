#pragma once
#include "enemies/looks/EnemyHitAction.h"

namespace game {

class VJSpinner;

/// Spins faster with each hit.
class EnemyHitBoxSpinner : public EnemyHitAction {
public:
    Ref<VJSpinner> spinner;

    void enemyWasHit(float damage) override;
};

}  // namespace game
