#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class VectorImageField;

/// Drifts with a field. Where that is weak it keeps its way; when it leaves the box it comes back anywhere in it.
class FollowVectorField : public Component {
public:
    Ref<VectorImageField> field;  // none is the first in the scene
    Vector3 targetDirection;
    float speed = 1;

    void start() override;
    void update() override;
};

}  // namespace Tessera
