/*
 * Gives a pooled actor its queue key and its way home, through a weak link that does not keep the
 * pool alive.
 */
#include "foundation/pools/ActorThatPools.h"

#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "foundation/pools/ActorObjectPool.h"

namespace game {

COMPONENT(ActorThatPools) { MESSAGE(returnSelfToPool); }

Name ActorThatPools::poolKey() {
    // Worked out once, so a later change of name does not move the object to another queue.
    if (cachedKey.empty()) cachedKey = lowered(object().name);
    return cachedKey;
}

void ActorThatPools::OnEnterPool(ActorObjectPool&) { ++reuseIndex; }

void ActorThatPools::OnExitPool(ActorObjectPool&) {}

void ActorThatPools::assignPool(const ActorObjectPool& pool) { myPool = pool.self_; }

void ActorThatPools::returnSelfToPool() {
    // The lock fails both for an actor without a pool and for one whose pool is gone.
    if (const auto pool = myPool.lock())
        (*pool)->returnObject(object());
    else
        destroy(&object());
}

}  // namespace game
