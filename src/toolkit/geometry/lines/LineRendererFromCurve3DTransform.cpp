#include "toolkit/geometry/lines/LineRendererFromCurve3DTransform.h"

#include "engine/draw/effects/LineRenderer.h"
#include "foundation/extensions/LineExtensions.h"
#include "toolkit/geometry/curves/Curve3DTransform.h"

namespace Tessera {

COMPONENT(LineRendererFromCurve3DTransform) {
    FIELD(curve3DTransform);
    FIELD(lineRenderer);
    FIELD(subdivisionLevel);
}

void LineRendererFromCurve3DTransform::enabled() {
    if (!curve3DTransform) curve3DTransform = object().component<Curve3DTransform>();
    if (!lineRenderer) lineRenderer = object().component<LineRenderer>();
}

void LineRendererFromCurve3DTransform::update() {
    game::LineExtensions::SetPositions(*lineRenderer, curve3DTransform->GetVector3List(subdivisionLevel));
}

}  // namespace Tessera
