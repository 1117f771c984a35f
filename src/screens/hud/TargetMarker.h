#pragma once
#include "foundation/pools/ActorThatPools.h"

namespace game {

class EnemyController;

/// Shows which enemy the targeting computer has chosen.
class TargetMarker : public ActorThatPools {
public:
    Ref<EnemyController> target;
};

}  // namespace game
