#pragma once
#include "foundation/pools/ActorThatPools.h"

namespace game {

/// A pooled thing that disappears by itself.
class PoolableObject : public ActorThatPools {
public:
    float timeToLive = -1;  // seconds; 0 and below is for ever

    void OnExitPool(ActorObjectPool& pool) override;
};

}  // namespace game
