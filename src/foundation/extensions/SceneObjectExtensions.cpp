/*
 * Copies blueprints under a parent, picks objects by screen position, and finds or switches direct
 * children. Only the picking depends on shared state, namely the current main camera and physics
 * world. The searches answer with an empty reference when nothing matches.
 */
#include "foundation/extensions/SceneObjectExtensions.h"

#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

namespace game::SceneObjectExtensions {

SceneObject& InstantiateAsChild(SceneObject& target, const SceneObject& blueprint) {
    return InstantiateAsChild(target, blueprint, target.position());
}

SceneObject& InstantiateAsChild(SceneObject& target, const SceneObject& blueprint, const Vector3& position,
                                const Quaternion& rotation) {
    SceneObject& copy = instantiate(blueprint, position, rotation);
    copy.setParent(&target);
    return copy;
}

Ref<SceneObject> PickObject(engine::Vector2 screenPosition) {
    const Ref<Camera> camera = Camera::main();
    // Without a main camera there is no ray to cast, so the result is the same as for a ray that
    // meets nothing.
    const auto hit = camera ? Physics::current().nearest(camera->screenRay(screenPosition)) : std::nullopt;
    return hit ? &hit->collider->object() : nullptr;
}

Ref<SceneObject> FindChildByName(const SceneObject& target, std::string_view name) {
    // With several matches the first in child order wins.
    for (SceneObject* child : target.children())
        if (lowered(child->name) == lowered(name)) return child;
    return nullptr;
}

// The parent's own switch stays as it is.
void SetActiveInChildren(SceneObject& parent, bool state) {
    const std::vector<SceneObject*> children = parent.children();  // a child that wakes may add some
    for (SceneObject* child : children) child->setActive(state);
}

}  // namespace game::SceneObjectExtensions
