/*
 * Runs the life of objects and components, and the frame that calls them. Objects are built asleep
 * and then woken, which calls their hooks and enters them in the phases. Destroying puts them to
 * sleep, calls their last hooks and moves them to a graveyard, whose memory is freed at the end of
 * the frame. A frame goes through physics, starts, updates, routines, late updates and drawing
 * before it destroys what was doomed. Hooks run through `guarded`, so an error in one does not
 * stop the rest.
 */
#include "engine/core/World.h"

#include <algorithm>
#include <set>
#include <unordered_map>

#include "engine/core/CaughtErrors.h"
#include "engine/core/Log.h"
#include "engine/core/PartOfStep.h"
#include "engine/core/PerRun.h"
#include "engine/core/Random.h"
#include "engine/data/Field.h"

namespace engine {
namespace {

World* running = nullptr;

// Gives the path of an object, or path and type of a component. Null or another kind gives an
// empty text, since the casts give null then.
std::string describe(const Object* who) {
    if (const auto* component = dynamic_cast<const Component*>(who))
        return component->object().path() + ": " + std::string(component->type().name);
    if (const auto* object = dynamic_cast<const SceneObject*>(who)) return object->path();
    return {};
}

}  // namespace

std::uint32_t detail::currentRun = 0;

// The check comes before anything is changed, so a second world throws and leaves the first as it
// was. The clocks are static and would otherwise keep the times of the last run.
World::World() {
    if (running) throw std::logic_error("there is a world already");
    running = this;
    detail::describeAll();
    ++detail::currentRun;
    Time::now = Time::real = Time::sceneStart = 0;
    Time::delta = Time::realDelta = 0;
    Time::scale = 1;
    Time::frame = 0;
}

// Objects go before systems, because their last hooks may still ask for a system. `running` is
// cleared last, so `World::current()` works in those hooks and in the destructors of the systems.
World::~World() {
    clearScene();
    // Goes through a copy of the list, which may change while its objects are destroyed.
    for (SceneObject* blueprint : std::vector(blueprints_)) destroyNow(*blueprint);
    emptyGraveyard();
    while (!systemsInOrder_.empty()) {  // the system made last may still use those before it
        for (std::unique_ptr<System>& system : systems_)
            if (system.get() == systemsInOrder_.back()) system.reset();
        systemsInOrder_.pop_back();
    }
    running = nullptr;
}

World& World::current() {
    if (!running) throw std::logic_error("there is no world");
    return *running;
}

bool World::exists() { return running; }

// `get` keeps the number in a static variable, so a type has the same number in later worlds as
// well. Slots of types that a world has not asked for stay null.
int World::systemNumber() {
    static int next = 0;
    return next++;
}

// --- Objects

SceneObject& World::add(std::string name, SceneObject* parent) {
    SceneObject& object = addAsleep(std::move(name), parent);
    wakeUp(object);
    return object;
}

SceneObject& World::addAsleep(std::string name, SceneObject* parent) {
    auto& object = *new SceneObject;
    object.name = std::move(name);
    object.blueprint_ = parent && parent->blueprint_;
    object.attach(parent, std::size_t(-1));
    return object;
}

// Below a parent, `addAsleep` takes the blueprint mark over from it. A top one is marked here and
// is not woken.
SceneObject& World::addBlueprint(std::string name, SceneObject* parent) {
    if (parent) return add(std::move(name), parent);
    auto& object = *new SceneObject;
    object.name = std::move(name);
    object.blueprint_ = true;
    object.attach(nullptr, std::size_t(-1));
    return object;
}

SceneObject& World::copy(const SceneObject& original, SceneObject* parent) {
    SceneObject& made = copyAsleep(original, parent);
    wakeUp(made);
    return made;
}

SceneObject& World::copyAsleep(const SceneObject& original, SceneObject* parent) {
    return copyTree(original, parent, false);
}

// Builds the new tree and notes which original became which copy, then copies the fields through
// that map. `asBlueprint` counts only without a parent; otherwise the mark comes from the parent.
SceneObject& World::copyTree(const SceneObject& original, SceneObject* parent, bool asBlueprint) {
    struct Map : CopyMap {
        std::unordered_map<std::uint64_t, AnyRef> copies;
        AnyRef mapped(const AnyRef& from) const override {
            const auto found = copies.find(from.id());
            // A reference to something outside the tree is kept: a gun's link to its own ship
            // leads to the new ship, a link to the player still leads to the player.
            return found == copies.end() ? from : found->second;
        }
    } map;
    std::vector<std::pair<const Component*, Component*>> pairs;

    // First all objects and components, then the fields: references may lead anywhere in the tree.
    const auto build = [&](const SceneObject& from, SceneObject* above, const auto& again) -> SceneObject& {
        auto& to = *new SceneObject;
        to.name = from.name;
        to.tag = from.tag;
        to.layer_ = from.layer_;
        to.activeSelf_ = from.activeSelf_;
        to.blueprint_ = above ? above->blueprint_ : asBlueprint;
        to.local_ = from.local_;
        to.attach(above, std::size_t(-1));
        map.copies.emplace(AnyRef(&from).id(), AnyRef(&to));
        for (const Component* each : from.components_) {
            Component& component = to.add(*each->type_);
            component.enabled_ = each->enabled_;
            map.copies.emplace(AnyRef(each).id(), AnyRef(&component));
            pairs.emplace_back(each, &component);
        }
        for (std::size_t i = 0, count = from.children_.size(); i < count; ++i) again(*from.children_[i], &to, again);
        return to;
    };
    SceneObject& made = build(original, parent, build);
    // Only the top object is renamed. A copy of "Wasp(Clone)" is called "Wasp(Clone)(Clone)".
    made.name += "(Clone)";
    for (const auto& [from, to] : pairs)
        for (const FieldRow& field : to->type_->fields)
            field.kind->copy(field.address(static_cast<Object*>(to)),
                             field.address(static_cast<Object*>(const_cast<Component*>(from))), map);
    return made;
}

SceneObject& instantiate(const SceneObject& original, const Vector3& position, const Quaternion& rotation,
                         SceneObject* parent) {
    // Waking waits until the place is set, so `created` and `enabled` already see the final
    // position and rotation.
    SceneObject& made = World::current().copyAsleep(original, parent);
    made.setPosition(position);
    made.setRotation(rotation);
    World::current().wakeUp(made);
    return made;
}

// Only notes the object, which lives on until `frame` goes through the list. Naming it twice is no
// error: `destroyNow` returns for what is destroyed already.
void World::destroy(SceneObject& object) { doomed_.push_back(AnyRef(&object)); }
void World::destroy(Component& component) { doomed_.push_back(AnyRef(&component)); }

void World::destroyNow(SceneObject& object) {
    if (object.destroyed_) return;
    // The mark comes before the hooks, so one that destroys the same object again returns at the
    // check above.
    object.destroyed_ = true;
    object.updateActivity();
    bury(object);
    object.detach();
    object.parent_ = nullptr;
}

void World::destroyNow(Component& component) {
    if (component.destroyed_) return;
    // Sleep comes first, so that `disabled` is called before `destroyed`. The mark is left to
    // `bury`, which would return early if it were set here.
    sleep(component);
    std::erase(component.object_->components_, &component);
    bury(component);
}

void World::bury(SceneObject& object) {
    object.destroyed_ = true;
    // Components go before children. The loops count by index because a hook may change the lists
    // while they run.
    for (std::size_t i = 0; i < object.components_.size(); ++i) bury(*object.components_[i]);
    for (std::size_t i = 0; i < object.children_.size(); ++i) bury(*object.children_[i]);
    object.retire();
    graveyard_.emplace_back(&object);
}

void World::bury(Component& component) {
    if (component.destroyed_) return;
    component.destroyed_ = true;
    if (component.routines_) scheduler.stopAllOf(component);
    // `destroyed` answers `created`: a component that was never woken gets neither.
    if (component.wasCreated_) guarded(&component, "destroyed", [&] { component.destroyed(); });
    for (Phase* phase : {&updates_, &lateUpdates_, &steps_}) phase->forget(component);
    component.retire();
    graveyard_.emplace_back(&component);
}

void World::emptyGraveyard() {
    while (!graveyard_.empty()) {  // destructors may bury more
        // The swap leaves `graveyard_` free to take what the destructors bury. The loop then frees
        // that as well, until nothing new comes.
        std::vector<std::unique_ptr<Object>> dead;
        dead.swap(graveyard_);
    }
}

// The systems are told while all objects still stand, so they can let go of them.
void World::clearScene() {
    for (System* system : systemsInOrder_) system->sceneEnds();
    while (!topLevel_.empty()) destroyNow(*topLevel_.back());
}

Ref<SceneObject> World::find(std::string_view path) const {
    // "Ship/Gun" gives "Ship" here and passes "Gun" on. Only the first top object called "Ship" is
    // searched, even if a second one has the gun.
    const std::string_view first = path.substr(0, path.find('/'));
    for (SceneObject* object : topLevel_)
        if (object->name == first)
            return first.size() == path.size() ? Ref(object) : object->find(path.substr(first.size() + 1));
    return nullptr;
}

std::vector<SceneObject*> World::allWithTag(std::string_view tag) const {
    std::vector<SceneObject*> found;
    const auto visit = [&](const std::vector<SceneObject*>& objects, const auto& again) -> void {
        for (SceneObject* object : objects) {
            // Skips the whole tree below an inactive object, too.
            if (!object->active_) continue;
            if (object->tag == tag) found.push_back(object);
            again(object->children_, again);
        }
    };
    visit(topLevel_, visit);
    return found;
}

Ref<SceneObject> World::withTag(std::string_view tag) const {
    const std::vector<SceneObject*> all = allWithTag(tag);
    return all.empty() ? Ref<SceneObject>() : Ref(all.front());
}

// --- Activation

void World::wake(SceneObject& object) {
    // Two passes: the whole tree is marked active before the first hook is called, so a hook sees
    // its children and siblings as active already.
    const auto mark = [](SceneObject& each, const auto& again) -> void {
        each.active_ = true;
        for (SceneObject* child : each.children_)
            if (child->activeSelf_ && !child->destroyed_) again(*child, again);
    };
    mark(object, mark);
    const auto call = [this](SceneObject& each, const auto& again) -> void {
        // The mark is asked again at each turn, since a hook may switch the object off; the
        // remaining components then stay asleep.
        for (std::size_t i = 0; i < each.components_.size() && each.active_; ++i) wake(*each.components_[i]);
        for (std::size_t i = 0; i < each.children_.size() && each.active_; ++i)
            if (each.children_[i]->active_) again(*each.children_[i], again);
    };
    call(object, call);
}

void World::sleep(SceneObject& object) {
    object.active_ = false;
    for (std::size_t i = 0; i < object.components_.size(); ++i) {
        Component& component = *object.components_[i];
        sleep(component);
        // Routines end when the object goes inactive. Disabling just the component calls the other
        // `sleep`, which lets them run on.
        if (component.routines_) scheduler.stopAllOf(component);
    }
    for (std::size_t i = 0; i < object.children_.size(); ++i)
        if (object.children_[i]->active_ && !object.active_) sleep(*object.children_[i]);
}

void World::wake(Component& component) {
    // `created` is called once, even for a disabled component. The conditions are read after it
    // because the hook may change them.
    if (!component.wasCreated_) {
        component.wasCreated_ = true;
        guarded(&component, "created", [&] { component.created(); });
    }
    if (component.awake_ || !component.enabled_ || !component.object_->active_) return;
    component.awake_ = true;
    join(component);
    guarded(&component, "enabled", [&] { component.enabled(); });
}

void World::sleep(Component& component) {
    if (!component.awake_) return;
    // Cleared before the hook, so a nested call to put the component to sleep does nothing.
    component.awake_ = false;
    leave(component);
    guarded(&component, "disabled", [&] { component.disabled(); });
}

void World::join(Component& component) {
    const unsigned hooks = component.type_->hooks;
    // With a `start` hook this is passed twice: first the component waits in `new_`, then
    // `startNewComponents` sets `wasStarted_` and calls again, which leads on to the phases.
    if ((hooks & kStart) && !component.wasStarted_) {
        new_.push_back(component);
        return;  // the component joins the others once it has started
    }
    if (hooks & kUpdate) updates_.add(component);
    if (hooks & kLateUpdate) lateUpdates_.add(component);
    if (hooks & kStep) steps_.add(component);
}

void World::leave(Component& component) {
    updates_.remove(component);
    lateUpdates_.remove(component);
    steps_.remove(component);
}

void World::startNewComponents() {
    if (new_.empty()) return;
    std::vector<Ref<Component>> fresh;
    // What wakes during a `start` goes into the emptied list and has its turn in the next frame.
    fresh.swap(new_);
    const auto order = [](const Ref<Component>& each) { return each ? each->type_->frameOrder : 0; };
    // Lower `frameOrder` starts first; equal ones keep the order in which they woke. References
    // that lead to nothing count as 0 and are skipped below.
    std::stable_sort(fresh.begin(), fresh.end(), [&](const auto& a, const auto& b) { return order(a) < order(b); });
    for (const Ref<Component>& each : fresh) {
        // One that fell asleep is still in the list, and one that woke again is in it twice. These
        // checks make sure `start` runs once, and only while awake.
        if (!each || !each->awake_ || each->wasStarted_) continue;
        each->wasStarted_ = true;
        join(*each);
        guarded(each, "start", [&] { each->start(); });
    }
}

// --- The frame

void World::frame(double seconds) {
    // With a scale of 0.5, a frame of 0.1 seconds moves `real` by 0.1 and `now` by 0.05.
    Time::realDelta = float(seconds);
    Time::real += seconds;
    Time::delta = float(seconds) * Time::scale;
    Time::now += double(seconds) * Time::scale;
    ++Time::frame;

    for (std::size_t i = 0; i < systemsInOrder_.size(); ++i)
        guarded(nullptr, "the start of the frame", [&] { systemsInOrder_[i]->frameBegins(); });
    physics(Time::delta);
    startNewComponents();
    updates_.run();
    scheduler.runDue();
    lateUpdates_.run();
    for (std::size_t i = 0; i < systemsInOrder_.size(); ++i)
        guarded(nullptr, "drawing", [&] { systemsInOrder_[i]->draw(); });
    scheduler.runEndOfFrame();
    for (std::size_t i = 0; i < systemsInOrder_.size(); ++i)
        guarded(nullptr, "the end of the frame", [&] { systemsInOrder_[i]->frameEnds(); });

    // By index, because a last hook may doom more objects. They are appended and destroyed in this
    // same pass.
    for (std::size_t i = 0; i < doomed_.size(); ++i) {
        Object* object = doomed_[i].object();
        if (auto* whole = dynamic_cast<SceneObject*>(object))
            destroyNow(*whole);
        else if (auto* part = dynamic_cast<Component*>(object))
            destroyNow(*part);
    }
    doomed_.clear();
    emptyGraveyard();
}

void World::physics(float seconds) {
    constexpr double kMost = 0.1;  // a slow frame does not make the next one slower still
    // The cap drops time: after a frame of 0.5 seconds there are 5 steps, not 25.
    unsteppedTime_ = std::min(unsteppedTime_ + seconds, kMost);
    // Steps see the fixed step as `delta`; the length of the frame is put back afterwards.
    const float frameDelta = std::exchange(Time::delta, Time::kStep);
    // A frame of 0.05 with nothing left over gives two steps, keeps 0.01 and sets `partOfStep` to
    // 0.5. The small tolerance lets a step run that rounding made a hair too short; the rest can
    // then fall below 0, hence the `max` below.
    for (; unsteppedTime_ >= Time::kStep - 1e-6; unsteppedTime_ -= Time::kStep) {
        steps_.run();
        for (std::size_t i = 0; i < systemsInOrder_.size(); ++i)
            guarded(nullptr, "physics", [&] { systemsInOrder_[i]->step(); });
    }
    Time::delta = frameDelta;
    partOfStep = std::max(0.0f, float(unsteppedTime_ / Time::kStep));
}

/// Which field was followed; where that was a copy or lies in a list, all that can have been meant.
static std::string fieldThatLedToNothing(const Object* who, const AnyRef* used) {
    const auto* component = dynamic_cast<const Component*>(who);
    if (!component) return {};
    std::string names;
    for (const FieldRow& row : component->type().fields) {
        if (!dynamic_cast<const detail::RefKind*>(row.kind)) continue;
        const auto* reference = static_cast<const AnyRef*>(row.address(const_cast<Object*>(who)));
        // The same address means that this very field was followed. Otherwise the empty reference
        // fields are gathered as candidates.
        if (reference == used) return ": " + std::string(row.name);
        if (!reference->object()) names += (names.empty() ? "" : ", ") + std::string(row.name);
    }
    return names.empty() ? "" : "; of its fields these lead to nothing: " + names;
}

// Must be called from within a catch block, since it throws the current error again to learn its
// kind.
void World::reportCurrentError(const Object* who, const char* what) {
    static PerRun<std::set<std::string>> missingReferences;  // a component would say so in every frame
    const std::string place = describe(who) + (who ? "." : "") + what;
    std::string reason;
    bool isNew = true;
    try {
        throw;
    } catch (const MissingReference& error) {
        reason = error.what() + fieldThatLedToNothing(who, error.used);
        isNew = missingReferences->insert(place + reason).second;
    } catch (const std::exception& error) { reason = error.what(); } catch (...) {
        reason = "an error of an unknown kind";
    }
    if (isNew) log::error(place + ": " + reason);
    // Told even when the log line was left out as a repetition.
    tellOfCaughtError(reason, place);
}

}  // namespace engine
