#include "toolkit/geometry/cameras/FitQuadToQZBounds.h"

#include "toolkit/geometry/shapes/QZBounds.h"

namespace Tessera {

COMPONENT(FitQuadToQZBounds) {
    FIELD(target);
    FIELD(setOnAwake);
    MESSAGE(UpdateQuad);
}

void FitQuadToQZBounds::UpdateQuad() {
    if (!target) return;
    const Vector3 size = target->bounds.size();
    object().setLocalScale({size.x, size.z, 1});
    object().setPosition(target->Center());
}

}  // namespace Tessera
