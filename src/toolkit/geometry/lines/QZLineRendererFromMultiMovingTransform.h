#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class CurveFromMovingTransform;
class QZLineRenderer;

/// Spans a ribbon between the ways that two objects have come.
class QZLineRendererFromMultiMovingTransform : public Component {
public:
    Ref<QZLineRenderer> qzLineRenderer;
    Ref<CurveFromMovingTransform> movingTransformLeft, movingTransformRight;

    void start() override;
    void update() override;
};

}  // namespace Tessera
