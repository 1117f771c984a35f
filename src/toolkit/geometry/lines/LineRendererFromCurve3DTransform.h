#pragma once
#include "engine/core/Component.h"

namespace engine {
class LineRenderer;
}

namespace Tessera {

class Curve3DTransform;

/// Shows a curve as a plain line. What is not named is looked for on its own object.
class LineRendererFromCurve3DTransform : public Component {
public:
    Ref<Curve3DTransform> curve3DTransform;
    Ref<LineRenderer> lineRenderer;
    int subdivisionLevel = 30;

    void enabled() override;
    void update() override;
};

}  // namespace Tessera
