#include "toolkit/geometry/cameras/FitQZBoundsToCamera.h"

#include "engine/draw/Camera.h"
#include "toolkit/geometry/shapes/QZBounds.h"

namespace Tessera {

COMPONENT(FitQZBoundsToCamera) {
    FIELD(sourceCamera);
    FIELD(qzBounds);
}

void FitQZBoundsToCamera::start() {
    const Vector3 from = sourceCamera->viewportToWorld(Vector3::zero), to = sourceCamera->viewportToWorld(Vector3::one);
    qzBounds->setExtents(Vector3Extensions::GetExtents(from, to) * 0.5f);
}

}  // namespace Tessera
