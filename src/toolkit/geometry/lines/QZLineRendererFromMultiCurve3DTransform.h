#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class Curve3DTransform;
class QZLineRenderer;

/// Gives a ribbon two curves as its sides.
class QZLineRendererFromMultiCurve3DTransform : public Component {
public:
    Ref<Curve3DTransform> left, right;
    Ref<QZLineRenderer> qzlineRenderer;
    int subdivisionLevel = 30;

    void update() override;
};

}  // namespace Tessera
