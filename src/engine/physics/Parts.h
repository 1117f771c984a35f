#pragma once
#include <algorithm>
#include <memory>
#include <vector>

#include "engine/core/SceneObject.h"

namespace engine {

// Both worlds of bodies hold parts. What moves as one is a part: a body with its colliders, or a collider that has
// none. A part is `isOld` when its colliders are others than those that the library knows.

/// Puts a collider into the part of the body above it. `make` gives a new part for an object and its body.
template <class Body, class Part, class Collider>
void addToParts(std::vector<std::unique_ptr<Part>>& parts, Collider& collider, auto make) {
    Body* const body = collider.object().template componentAbove<Body>();
    SceneObject& root = body ? body->object() : collider.object();
    auto part =
        std::ranges::find_if(parts, [&](const auto& each) { return &each->root == &root && each->body == body; });
    if (part == parts.end()) part = parts.insert(part, make(root, body));
    (*part)->colliders.push_back(&collider);
    (*part)->isOld = true;
}

/// False when it is in none.
template <class Part, class Collider>
bool removeFromParts(std::vector<std::unique_ptr<Part>>& parts, Collider& collider) {
    const auto part =
        std::ranges::find_if(parts, [&](const auto& each) { return std::erase(each->colliders, &collider) > 0; });
    if (part == parts.end()) return false;
    (*part)->isOld = true;
    if ((*part)->colliders.empty()) parts.erase(part);
    return true;
}

}  // namespace engine
