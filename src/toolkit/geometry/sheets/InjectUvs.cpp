/*
 * Finds texture coordinates by object name in a list of UVTransforms and tells whether one of them
 * is marked as changed.
 */
#include "toolkit/geometry/sheets/InjectUvs.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "toolkit/geometry/sheets/UVTransform.h"

namespace Tessera {

COMPONENT(InjectUvs) { FIELD(uvSources); }

bool InjectUvs::dirty() const {
    return std::ranges::any_of(uvSources, [](const UVTransform* source) { return source && source->dirty; });
}

Vector2 InjectUvs::GetUvForTransform(const SceneObject& transform) {
    // Once filled, the list is kept, so a source added below afterwards is not picked up. Of
    // several namesakes the first wins.
    if (uvSources.empty())
        for (UVTransform* source : object().componentsBelow<UVTransform>()) uvSources.push_back(source);
    for (const UVTransform* source : uvSources)
        if (source && source->object().name == transform.name) return source->UV();
    log::error("Cannot find uv for transform : " + transform.name, &object());
    return {};
}

}  // namespace Tessera
