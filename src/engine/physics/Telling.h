#pragma once
#include "engine/core/World.h"

namespace engine {

/// Tells one side of a contact about the other: the components of the collider's own object, then those of its body.
template <class Other>
void tellSide(const Component& collider, const Component* body, void (Component::*what)(Other&), Other& other) {
    const auto tellObject = [&](const SceneObject& object) {
        for (std::size_t i = 0; i < object.components().size() && object.isActive(); ++i) {
            Component& component = *object.components()[i];
            World::guarded(&component, "contact", [&] { (component.*what)(other); });
        }
    };
    tellObject(collider.object());
    if (body && &body->object() != &collider.object()) tellObject(body->object());
}

}  // namespace engine
