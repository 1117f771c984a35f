/*
 * Looks among the direct children of findInParent for the namesake's UVSource when created, and
 * passes its coordinate on. findInParent must be set by then; without a source, GetUv returns a
 * default Vector2.
 */
#include "toolkit/geometry/sheets/TransfromCopyUV.h"

#include "engine/core/Log.h"
#include "toolkit/geometry/sheets/UVSource.h"

namespace Tessera {

COMPONENT(TransfromCopyUV) { FIELD(findInParent); }

void TransfromCopyUV::created() {
    for (const SceneObject* child : findInParent->children())
        if (child->name == object().name) getUv = child->component<UVSource>();
    if (!getUv) log::error("there is no UVSource called " + object().name + " in " + findInParent->path(), &object());
}

Vector2 TransfromCopyUV::GetUv() const { return getUv ? getUv->GetUv() : Vector2(); }

}  // namespace Tessera
