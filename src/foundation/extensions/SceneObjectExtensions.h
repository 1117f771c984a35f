#pragma once
#include <string_view>

#include "engine/core/SceneObject.h"

namespace game::SceneObjectExtensions {

using engine::Quaternion;
using engine::Ref;
using engine::SceneObject;
using engine::Vector3;

/// A copy at a place in the world, by default that of the target, which then belongs to the target.
SceneObject& InstantiateAsChild(SceneObject& target, const SceneObject& blueprint);
SceneObject& InstantiateAsChild(SceneObject& target, const SceneObject& blueprint, const Vector3& position,
                                const Quaternion& rotation = {});
/// What the main camera shows at a place on the screen, as far as rays meet it.
Ref<SceneObject> PickObject(engine::Vector2 screenPosition);
/// A direct child, whatever the letter case.
Ref<SceneObject> FindChildByName(const SceneObject& target, std::string_view name);
void SetActiveInChildren(SceneObject& parent, bool state);

}  // namespace game::SceneObjectExtensions
