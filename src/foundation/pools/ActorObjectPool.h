#pragma once
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/core/FetchAhead.h"
#include "foundation/collections/FastQueue.h"
#include "foundation/pools/ActorThatPools.h"

namespace game {

/// Keeps idle copies of blueprints, the one that has waited longest in front, and knows which ones are out.
class ActorObjectPool {
public:
    /// Every object given back is moved below it, if there is one.
    Ref<SceneObject> containerParent;

    /// A copy of the blueprint, switched on. None, with a line in the log, for what cannot be pooled.
    Ref<SceneObject> nextObjectThatMatches(const Ref<SceneObject>& blueprint);
    /// A second return of the same object is ignored.
    void returnObject(const Ref<SceneObject>& object);
    void returnObjects(const std::vector<Ref<SceneObject>>& objects);
    /// Switches off all that is out and takes it back, without `OnEnterPool` and where it stands.
    void returnAllObjects();
    /// Takes back what has switched itself off.
    void returnInactiveObjects();

    /// The oldest idle object of a key, or none.
    Ref<SceneObject> nextObjectWithKey(Name key);
    void queueItemWithKey(ActorThatPools& item, Name key);

    /// What is out, in the order of issue. Entries that read as none are gaps of what came back.
    const std::vector<Ref<ActorThatPools>>& activeItems() const { return activeItems_; }

private:
    friend class ActorThatPools;

    void issue(ActorThatPools& item);
    void takeBack(ActorThatPools& item);
    void takeOffTheList(ActorThatPools& item);

    struct Queue {
        FastQueue<Ref<ActorThatPools>> idle{32, 32};  // a ring: what comes and goes all the time allocates nothing
        int fetched = 0;                              // so many at its front are on their way into the cache
    };
    void fetchFrontAhead(Queue& queue);

    std::unordered_map<std::uint32_t, Queue> objectPool;  // by the id of the key
    std::vector<Ref<ActorThatPools>> activeItems_, itemsToPool;
    ColdObjects cold_;
    int gaps_ = 0;
    std::shared_ptr<ActorObjectPool*> self_ = std::make_shared<ActorObjectPool*>(this);
};

}  // namespace game
