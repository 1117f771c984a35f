/*
 * Searches, lists and destroys what hangs below an object, and measures objects against a camera.
 * The two tree walks recurse into each child before they go on to its next sibling.
 */
#include "foundation/extensions/TransformExtensions.h"

#include "engine/core/World.h"
#include "engine/draw/Camera.h"

namespace game::TransformExtensions {

Ref<SceneObject> FindChildTransform(SceneObject& transform, std::string_view name) {
    if (transform.name == name) return transform;
    for (SceneObject* child : transform.children())
        if (const auto found = FindChildTransform(*child, name)) return found;
    return nullptr;
}

std::vector<Ref<SceneObject>> GetChildTransforms(const SceneObject& transform) {
    std::vector<Ref<SceneObject>> all;
    for (SceneObject* child : transform.children()) {
        // An inactive child hides its whole branch, including the objects below it.
        if (!child->isActive()) continue;
        all.push_back(child);
        const auto below = GetChildTransforms(*child);
        all.insert(all.end(), below.begin(), below.end());
    }
    return all;
}

void DestroyChildren(SceneObject& transform, bool immediate) {
    // The loop runs over a copy, so it does not depend on the parent's list staying unchanged
    // while children are destroyed.
    const std::vector<SceneObject*> children = transform.children();
    for (SceneObject* child : children) {
        if (immediate)
            World::current().destroyNow(*child);
        else
            destroy(child);
    }
}

// Only the z coordinates count, whichever way the camera faces: -10 and 5 give 15.
float GetZDistanceFromCamera(const SceneObject& transform, const Camera& camera) {
    return std::fabs(transform.position().z - camera.object().position().z);
}

Vector3 ScreenPosition(const SceneObject& transform, const Camera& camera) {
    return camera.worldToScreen(transform.position());
}

}  // namespace game::TransformExtensions
