#pragma once
#include <optional>

#include "engine/core/Maths.h"

namespace engine {

class SceneObject;

/// What colliders are when they meet: a box with its turn, or a ball, as it stands in the world.
struct Shape {
    Vector3 center;
    Vector3 half;      // of the box's size; zero for a ball
    float radius = 0;  // zero for a box
    Quaternion rotation;

    /// In the object's own space: its middle, and half its size.
    static Shape box(const SceneObject& object, const Vector3& center, const Vector3& half);
    static Shape ball(const SceneObject& object, const Vector3& center, float radius);

    bool touches(const Shape& other) const;

    struct Entry {
        float distance;
        Vector3 normal;
    };
    /// Where a ray comes in; its direction has the length 1. None from inside.
    std::optional<Entry> enteredBy(const Ray& ray) const;
};

}  // namespace engine
