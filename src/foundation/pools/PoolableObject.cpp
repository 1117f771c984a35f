/*
 * Gives an object that leaves the pool a timer that deactivates it after timeToLive seconds, if
 * that is positive.
 */
#include "foundation/pools/PoolableObject.h"

#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(PoolableObject) {
    BASE(ActorThatPools);
    FIELD(timeToLive);
}

void PoolableObject::OnExitPool(ActorObjectPool&) {
    if (timeToLive > 0) AnimationHelper::playAfterDelay(this, timeToLive, [this] { object().setActive(false); });
}

}  // namespace game
