#pragma once
#include "engine/core/Component.h"

namespace game {

/// What an enemy does when it is hit.
class EnemyHitAction : public Component {
public:
    virtual void enemyWasHit(float /*damage*/) {}
};

}  // namespace game
