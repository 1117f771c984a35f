#pragma once
#include "engine/core/Component.h"

namespace engine {
class LineRenderer;
}

namespace Tessera {

/// Keeps a line taut between two objects.
class QZLineRendererFromMovingPoints : public Component {
public:
    Ref<LineRenderer> lineRenderer;
    Ref<SceneObject> movingTransformLeft, movingTransformRight;

    void lateUpdate() override;
};

}  // namespace Tessera
