#pragma once
#include "engine/core/Component.h"

namespace game {

class VJSpinner;

/// What an enemy does when it is hit.
class EnemyHitAction : public Component {
public:
    virtual void enemyWasHit(float /*damage*/) {}
};

/// Spins faster with each hit.
class EnemyHitBoxSpinner : public EnemyHitAction {
public:
    Ref<VJSpinner> spinner;

    void enemyWasHit(float damage) override;
};

}  // namespace game
