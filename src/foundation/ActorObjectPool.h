#pragma once
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "foundation/ActorThatPools.h"
#include "foundation/FastQueue.h"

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
    Ref<SceneObject> nextObjectWithKey(const std::string& key);
    void queueItemWithKey(ActorThatPools& item, const std::string& key);

    /// What is out, in the order of issue. Entries that read as none are gaps of what came back.
    const std::vector<Ref<ActorThatPools>>& activeItems() const { return activeItems_; }

private:
    void issue(ActorThatPools& item);
    void takeOffTheList(ActorThatPools& item);

    using Queue = FastQueue<Ref<ActorThatPools>>;  // a ring: what comes and goes all the time allocates nothing
    Queue& queueOf(const std::string& key) { return objectPool.try_emplace(key, 32, 32).first->second; }

    std::unordered_map<std::string, Queue> objectPool;
    std::vector<Ref<ActorThatPools>> activeItems_, itemsToPool;
    int gaps_ = 0;
    std::shared_ptr<ActorObjectPool*> self_ = std::make_shared<ActorObjectPool*>(this);
};

}  // namespace game
