/*
 * Hands out copies of blueprints and takes them back for reuse, with one queue of idle actors for
 * each key. An issued actor stands in activeItems_ and remembers its index there; on return it
 * leaves that list before it joins a queue. The isIdle_ flag tells the two states apart. Going
 * through the list and the queues is combined with fetching memory ahead, which changes no result.
 */
#include "foundation/pools/ActorObjectPool.h"

#include "engine/core/World.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

constexpr const char* kOnlyPooled = "Universal Object Pool only works with types that inherit from ActorThatPools";

Ref<ActorThatPools> pooledActorOf(const Ref<SceneObject>& object) {
    const Ref<ActorThatPools> actor = object->component<ActorThatPools>();
    if (!actor) ZDebug::Log(kOnlyPooled, ": [", object->name, "]");
    return actor;
}

}  // namespace

Ref<SceneObject> ActorObjectPool::nextObjectThatMatches(const Ref<SceneObject>& blueprint) {
    if (!blueprint) return {};
    const Ref<ActorThatPools> pattern = pooledActorOf(blueprint);
    if (!pattern) return {};

    Ref<SceneObject> object = nextObjectWithKey(pattern->poolKey());
    if (!object) {
        object = instantiate(*blueprint);
        // The default key comes from the name, so the copy must bear the blueprint's name to
        // return to the queue that is searched for it.
        object->name = blueprint->name;
    }
    const Ref<ActorThatPools> actor = object->component<ActorThatPools>();
    object->setActive(true);
    actor->OnExitPool(*this);
    issue(*actor);
    return object;
}

void ActorObjectPool::issue(ActorThatPools& item) {
    // Compares owners without locking: if neither comes before the other, both share one control
    // block and the actor already belongs to this pool.
    if (item.myPool.owner_before(self_) || self_.owner_before(item.myPool)) item.assignPool(*this);
    item.isIdle_ = false;
    item.issuedAt_ = int(activeItems_.size());
    activeItems_.push_back(item);
}

void ActorObjectPool::takeOffTheList(ActorThatPools& item) {
    // An index of -1 turns into a huge unsigned number and fails the range check. The comparison
    // with the item catches an old index after the list was cleared and filled again.
    const auto place = std::size_t(std::exchange(item.issuedAt_, -1));
    if (place >= activeItems_.size() || activeItems_[place] != &item) return;
    activeItems_[place] = nullptr;
    // Gaps are closed only once they make up half the list, so most returns move nothing: with 8
    // entries the fourth gap does it. The order of issue survives, but each remaining index must
    // be written anew.
    if (++gaps_ * 2 < int(activeItems_.size())) return;
    std::erase_if(activeItems_, [](const Ref<ActorThatPools>& each) { return !each; });
    for (std::size_t i = 0; i < activeItems_.size(); ++i) activeItems_[i]->issuedAt_ = int(i);
    gaps_ = 0;
}

void ActorObjectPool::returnObject(const Ref<SceneObject>& object) {
    if (const Ref<ActorThatPools> actor = pooledActorOf(object)) takeBack(*actor);
}

void ActorObjectPool::takeBack(ActorThatPools& item) {
    if (item.isIdle_) return;
    if (containerParent) item.object().setParent(containerParent);
    takeOffTheList(item);
    // The hook runs before this method switches the object off and before it can be issued again.
    item.OnEnterPool(*this);
    item.object().setActive(false);
    queueItemWithKey(item, item.poolKey());
}

void ActorObjectPool::returnObjects(const std::vector<Ref<SceneObject>>& objects) {
    for (const Ref<SceneObject>& object : objects) returnObject(object);
}

void ActorObjectPool::returnAllObjects() {
    // The list is copied and emptied first, so code that runs while an object is switched off
    // cannot disturb the loop.
    itemsToPool.assign(activeItems_.begin(), activeItems_.end());
    activeItems_.clear();
    gaps_ = 0;
    for (const Ref<ActorThatPools>& item : itemsToPool) {
        if (!item || item->isIdle_) continue;
        item->issuedAt_ = -1;
        queueItemWithKey(*item, item->poolKey());
    }
}

void ActorObjectPool::returnInactiveObjects() {
    itemsToPool.clear();
    for (const Ref<ActorThatPools>& item : activeItems_) item.fetchAhead();
    for (const Ref<ActorThatPools>& item : activeItems_) {
        if (!item || item->object().activeSelf()) continue;
        itemsToPool.push_back(item);
        fetchAhead(&item->object());
    }
    // Taking an item back may close gaps in activeItems_, hence the separate list. The state is
    // tested again because an earlier item's hook may have changed it.
    for (const Ref<ActorThatPools>& item : itemsToPool)
        if (item && !item->object().activeSelf()) takeBack(*item);
}

Ref<SceneObject> ActorObjectPool::nextObjectWithKey(Name key) {
    Queue& queue = objectPool[key.id()];
    if (queue.idle.Count() == 0) return {};
    // New items join at the back, so the count for the front stays right until it runs out. With
    // 40 idle items the batches are 16, 16 and 8.
    if (queue.fetched == 0) fetchFrontAhead(queue);
    --queue.fetched;
    // An entry that reads as none is used up and logged; nextObjectThatMatches then makes a new
    // copy.
    if (const Ref<ActorThatPools> next = queue.idle.Dequeue()) return next->object();
    ZDebug::LogError("had trouble dequeing an pooled item for: ", key.text());
    return {};
}

void ActorObjectPool::fetchFrontAhead(Queue& queue) {
    constexpr int kBatch = 16;
    queue.fetched = std::min(kBatch, queue.idle.Count());
    for (int i = 0; i < queue.fetched; ++i) queue.idle[i].fetchAhead();
    // Needs a second pass, since finding the object means reading the actor that the first one
    // fetched.
    for (int i = 0; i < queue.fetched; ++i)
        if (const ActorThatPools* item = queue.idle[i]) cold_.add(item->object());
    cold_.fetchAhead();
}

// Does not touch activeItems_, so both callers here take the item off that list first. Items with
// the special key are destroyed and never wait in a queue.
void ActorObjectPool::queueItemWithKey(ActorThatPools& item, Name key) {
    static const Name killOnPooling("killonpooling");
    if (key == killOnPooling) return World::current().destroyNow(item.object());
    item.object().setActive(false);
    item.isIdle_ = true;
    objectPool[key.id()].idle.Enqueue(item);
}

}  // namespace game
