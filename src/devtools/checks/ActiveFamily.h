#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

/// The object, and depth first all that is active below it.
inline std::vector<Ref<SceneObject>> activeFamily(SceneObject& top) {
    std::vector<Ref<SceneObject>> family = {top};
    for (SceneObject* child : top.children()) {
        if (!child->isActive()) continue;
        const std::vector<Ref<SceneObject>> below = activeFamily(*child);
        family.insert(family.end(), below.begin(), below.end());
    }
    return family;
}

}  // namespace Tessera
