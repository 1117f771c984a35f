#pragma once
#include "enemies/looks/EnemyHitAction.h"

namespace game {

class VJSpinner;

/// Spins faster with each hit.
class EnemyHitBoxSpinner : public EnemyHitAction {
public:
    Ref<VJSpinner> spinner;

    void created() override;
    void enemyWasHit(float damage) override;
    void enemyDidReset();

private:
    float restingSpeed_ = 0;
};

}  // namespace game
