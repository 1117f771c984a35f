#pragma once
#include <string_view>
#include <vector>

#include "engine/core/SceneObject.h"

namespace engine {
class Camera;
}

namespace game::TransformExtensions {

using engine::Ref;
using engine::SceneObject;
using engine::Vector3;

/// The object itself or the first below it, depth first, that has exactly this name.
Ref<SceneObject> FindChildTransform(SceneObject& transform, std::string_view name);
/// All active ones below it, depth first.
std::vector<Ref<SceneObject>> GetChildTransforms(const SceneObject& transform);
/// At the end of the frame, or at once.
void DestroyChildren(SceneObject& transform, bool immediate);

float GetZDistanceFromCamera(const SceneObject& transform, const engine::Camera& camera);
/// In pixels; z is the distance before the camera.
Vector3 ScreenPosition(const SceneObject& transform, const engine::Camera& camera);
inline Vector3 LocalToWorldPosition(const SceneObject& transform, const Vector3& point) {
    return transform.toWorld(point);
}
inline Vector3 WorldToLocalPosition(const SceneObject& transform, const Vector3& point) {
    return transform.toLocal(point);
}

}  // namespace game::TransformExtensions
