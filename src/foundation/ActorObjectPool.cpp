/*
 * Hands out copies of blueprints and takes them back for later use, in one queue per pool key.
 * What is out stands in a list, and an item remembers its place there, so taking it off needs no
 * search; the place becomes a gap, and gaps are cleared out in bulk. An idle flag on the item
 * keeps it from being queued twice.
 */
#include "foundation/ActorObjectPool.h"

#include "engine/core/World.h"
#include "foundation/ZDebug.h"

namespace game {
namespace {

constexpr const char* kOnlyPooled = "Universal Object Pool only works with types that inherit from ActorThatPools";

Ref<ActorThatPools> pooledActorOf(const Ref<SceneObject>& object) {
    const Ref<ActorThatPools> actor = object->component<ActorThatPools>();
    if (!actor) ZDebug::Log(std::string(kOnlyPooled) + ": [" + object->name + "]");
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
        object->name = blueprint->name;
    }
    const Ref<ActorThatPools> actor = object->component<ActorThatPools>();
    object->setActive(true);
    actor->OnExitPool(*this);
    issue(*actor);
    return object;
}

// The item learns its place in the list, which takeOffTheList relies on. It gets a pool only when
// it has none that is still alive.
void ActorObjectPool::issue(ActorThatPools& item) {
    if (item.myPool.expired()) item.myPool = self_;
    item.isIdle_ = false;
    item.issuedAt_ = int(activeItems_.size());
    activeItems_.push_back(item);
}

void ActorObjectPool::takeOffTheList(ActorThatPools& item) {
    // An item that is not on the list has -1, which turns into a huge number and fails the test
    // below.
    const auto place = std::size_t(std::exchange(item.issuedAt_, -1));
    if (place >= activeItems_.size() || activeItems_[place] != &item) return;
    activeItems_[place] = nullptr;
    // Clears out once half of the list is gaps: with 10 entries the fifth gap does it. The order
    // stays, but places shift, so they are numbered anew.
    if (++gaps_ * 2 < int(activeItems_.size())) return;
    std::erase_if(activeItems_, [](const Ref<ActorThatPools>& each) { return !each; });
    for (std::size_t i = 0; i < activeItems_.size(); ++i) activeItems_[i]->issuedAt_ = int(i);
    gaps_ = 0;
}

// The item leaves the list and hears OnEnterPool while its object has not yet been switched off
// here; queueing comes last and marks it idle.
void ActorObjectPool::returnObject(const Ref<SceneObject>& object) {
    const Ref<ActorThatPools> actor = pooledActorOf(object);
    if (!actor || actor->isIdle_) return;
    if (containerParent) object->setParent(containerParent);
    takeOffTheList(*actor);
    actor->OnEnterPool(*this);
    object->setActive(false);
    queueItemWithKey(*actor, actor->poolKey());
}

void ActorObjectPool::returnObjects(const std::vector<Ref<SceneObject>>& objects) {
    for (const Ref<SceneObject>& object : objects) returnObject(object);
}

void ActorObjectPool::returnAllObjects() {
    itemsToPool.assign(activeItems_.begin(), activeItems_.end());
    // Emptied before the loop, which works on the copy; the places the items remember mean nothing
    // from here on.
    activeItems_.clear();
    gaps_ = 0;
    for (const Ref<ActorThatPools>& item : itemsToPool) {
        if (!item || item->isIdle_) continue;
        item->issuedAt_ = -1;
        queueItemWithKey(*item, item->poolKey());
    }
}

void ActorObjectPool::returnInactiveObjects() {
    // A copy, because returnObject makes gaps in the list and may close them up during the loop.
    itemsToPool.assign(activeItems_.begin(), activeItems_.end());
    for (const Ref<ActorThatPools>& item : itemsToPool)
        if (item && !item->object().activeSelf()) returnObject(item->object());
}

// Takes the item out of its queue and no more: it is still marked idle until nextObjectThatMatches
// issues it.
Ref<SceneObject> ActorObjectPool::nextObjectWithKey(const std::string& key) {
    Queue& queue = queueOf(key);
    if (queue.Count() == 0) return {};
    if (const Ref<ActorThatPools> next = queue.Dequeue()) return next->object();
    ZDebug::LogError("had trouble dequeing an pooled item for: " + key);
    return {};
}

void ActorObjectPool::queueItemWithKey(ActorThatPools& item, const std::string& key) {
    // This key means that the object is destroyed instead of kept, so its queue stays empty and
    // each request makes a new copy. The item must not be used after this.
    if (key == "killonpooling") return World::current().destroyNow(item.object());
    item.object().setActive(false);
    item.isIdle_ = true;
    queueOf(key).Enqueue(item);
}

}  // namespace game
