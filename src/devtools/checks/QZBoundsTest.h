#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class QZBounds;

/// Gives its object a `QZBounds` of a known place and size, to try things on.
class QZBoundsTest : public Component {
public:
    Ref<QZBounds> bounds;
    Vector3 boundsCenter{10, -10, -10};
    Vector3 boundsExtents{4, 2, 3};
    Vector3 smallPositiveVector{0.001f, 0.001f, 0.001f};

    void start() override;

    static bool TestIsEqual(const Vector3& one, const Vector3& other) { return approximately(one, other); }
};

}  // namespace Tessera
