#pragma once
#include <memory>

#include "engine/core/Component.h"

namespace game {

class ActorObjectPool;

/// Base of all that comes from a pool and goes back to it. A blueprint can be pooled when its root carries one.
class ActorThatPools : public Component {
public:
    /// The object's name in lower case, unless a subclass sorts its objects in another way.
    virtual Name poolKey();
    virtual void OnEnterPool(ActorObjectPool& pool);
    virtual void OnExitPool(ActorObjectPool& pool);

    void assignPool(const ActorObjectPool& pool);
    /// Back to the pool that issued it; one that never came from a pool is destroyed.
    void returnSelfToPool();

protected:
    Name cachedKey;

private:
    friend class ActorObjectPool;

    int reuseIndex = 0;
    std::weak_ptr<ActorObjectPool*> myPool;  // the pool may be gone before what it issued
    int issuedAt_ = -1;                      // its place in the pool's list of issued objects
    bool isIdle_ = false;                    // waiting in a queue
};

}  // namespace game
