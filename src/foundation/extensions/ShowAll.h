#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Shows or hides those of the objects that the screen has.
inline void showAll(const std::vector<Ref<SceneObject>>& objects, bool shown) {
    for (const Ref<SceneObject>& each : objects)
        if (each) each->setActive(shown);
}

}  // namespace game
