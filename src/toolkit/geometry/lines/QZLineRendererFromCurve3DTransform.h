#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class Curve3DTransform;
class QZLineRenderer;

/// Lays a ribbon along a curve. What is not named is looked for on its own object.
class QZLineRendererFromCurve3DTransform : public Component {
public:
    Ref<Curve3DTransform> curve3DTransform;
    Ref<QZLineRenderer> qzlineRenderer;
    int subdivisionLevel = 30;

    void start() override;
    void update() override;
};

}  // namespace Tessera
