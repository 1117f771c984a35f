/*
 * Forwards what a component asks for to the current world: waking and sleeping to the world
 * itself, routines and timers to its scheduler. Messages go through the type's table to the method
 * listed there.
 */
#include "engine/core/Component.h"

#include "engine/core/World.h"

namespace engine {

// So that fields can refer to any object, component or asset.
COMPONENT(Component) {}
ASSET(Asset) {}
ENGINE_TABLE(SceneObject, sceneObject) {}

void Component::setEnabled(bool enabled) {
    if (enabled_ == enabled) return;
    enabled_ = enabled;
    // On an inactive object only the flag changes; nothing is woken or put to sleep.
    if (!object_->active_) return;
    if (enabled)
        World::current().wake(*this);
    else
        World::current().sleep(*this);
}

RoutineHandle Component::run(Routine routine) {
    return object_->isActive() ? World::current().scheduler.run(*this, std::move(routine)) : RoutineHandle();
}

void Component::stop(RoutineHandle routine) { World::current().scheduler.stop(routine); }
void Component::stopAll() { World::current().scheduler.stopAllOf(*this); }

void Component::later(Name method, double seconds, Value argument) {
    World::current().scheduler.later(*this, method, seconds, std::move(argument));
}
void Component::cancelLater(Name method) { World::current().scheduler.cancelLater(*this, method); }

bool Component::answer(Name message, const Value& argument) {
    const MessageRow* row = type_->message(message);
    if (!row) return false;
    // True tells that the table lists the message, not that its method finished without an error.
    World::guarded(this, message.text().c_str(), [&] { row->call(*this, argument); });
    return true;
}

}  // namespace engine
